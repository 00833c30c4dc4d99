namespace Engine;

/// <summary>Animates a property of its object while enabled. A finished tween disables itself.</summary>
public abstract class Tween : Component, IEachFrame
{
    float _position, _direction = 1, _waited;
    bool _hasAppliedValue;

    public float Duration { get; set; } = 1;
    public float Delay { get; set; }
    public TweenCurve Curve { get; set; } = TweenCurve.Linear;
    public TweenStyle Style { get; set; }
    /// <summary>Whether the tween runs on while the game is paused.</summary>
    public bool IgnoresTimeScale { get; set; }
    public List<Action> Finished { get; } = [];

    /// <summary>0 at the beginning, 1 at the end.</summary>
    public float Position
    {
        get => _position;
        set
        {
            _position = Math.Clamp(value, 0, 1);
            Sample();
        }
    }

    public void PlayForward() => Play(forward: true);
    public void PlayReverse() => Play(forward: false);

    public void Play(bool forward)
    {
        _direction = forward ? 1 : -1;
        _waited = 0;
        _hasAppliedValue = true;
        Enabled = true;
        Sample();
    }

    /// <summary>Returns to the first value; an enabled tween then plays again from there.</summary>
    public void ResetToBeginning()
    {
        _position = _direction < 0 ? 1 : 0;
        _waited = 0;
        _hasAppliedValue = true;
        Sample();
    }

    /// <summary>Applies the value at a fraction of the change, which may go slightly beyond 0 and 1.</summary>
    protected abstract void Apply(float share);

    /// <summary>Plays an object's tween of a class from its beginning; adds the tween if it is missing.</summary>
    protected static T Begin<T>(SceneObject target, float duration, Action<T> set) where T : Tween, new()
    {
        var tween = target.GetOrAdd<T>();
        set(tween);
        tween.Duration = duration;
        tween.Delay = 0;
        tween.Style = TweenStyle.Once;
        tween.Finished.Clear();
        tween._direction = 1;
        tween.ResetToBeginning();
        tween.Enabled = true;
        return tween;
    }

    protected override void OnStart()
    {
        if (!_hasAppliedValue)
            Sample();
    }

    void IEachFrame.EachFrame()
    {
        var seconds = IgnoresTimeScale ? Clock.RealDelta : Clock.Delta;
        if (_waited < Delay)
        {
            _waited += seconds;
            if (_waited < Delay)
                return;
            seconds = _waited - Delay;
        }
        var end = _direction > 0 ? 1 : 0;
        _position = Duration <= 0 ? end : _position + seconds / Duration * _direction;
        var isUnderWay = _direction > 0 ? _position is >= 0 and < 1 : _position is > 0 and <= 1;
        if (isUnderWay)
        {
            Sample();
            return;
        }
        switch (Style)
        {
            case TweenStyle.Loop when Duration > 0:
                _position -= MathF.Floor(_position);
                Sample();
                return;
            case TweenStyle.PingPong when Duration > 0:
                _position = _direction > 0 ? Math.Max(0, 2 - _position) : Math.Min(1, -_position);
                _direction = -_direction;
                Sample();
                return;
        }
        _position = Math.Clamp(_position, 0, 1);
        Sample();
        Enabled = false;
        for (var i = 0; i < Finished.Count; i++)
            Finished[i]();
    }

    void Sample()
    {
        if (Object != null)
            Apply(Curve.At(_position));
    }
}
