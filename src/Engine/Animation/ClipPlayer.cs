namespace Engine;

/// <summary>Plays single clips by name, without states: doors, weapons, damage numbers, camera paths.</summary>
public sealed class ClipPlayer : Component, IAnimate
{
    readonly List<AnimationClip> _clips = [];
    readonly List<string> _queue = [];
    readonly List<IClipEvents> _listeners = [];
    Pose? _pose;
    AnimationClip? _current, _previous;
    float _time, _previousTime, _fade, _fadeLength;

    public List<AnimationClip> clips { get => _clips; set { _clips.Clear(); _clips.AddRange(value); } }
    public float Speed { get; set; } = 1;
    public bool IsPlaying => _current != null;
    public AnimationClip? Current => _current == null ? null : _current;

    public AnimationClip? Find(string name) => _clips.Find(c => c.Name == name);
    public bool Play(string name) => CrossFade(name, seconds: 0);

    public bool CrossFade(string name, float seconds)
    {
        var clip = Find(name);
        if (clip == null)
            return false;
        _queue.Clear();
        Begin(clip, seconds);
        return true;
    }

    /// <summary>Plays a clip when those before it have ended.</summary>
    public void Queue(string name)
    {
        if (_current == null)
            Play(name);
        else
            _queue.Add(name);
    }

    public void Stop()
    {
        _queue.Clear();
        _current = _previous = null;
    }

    /// <summary>Moves the current clip to a time from 0 (start) to 1 (end), and shows that pose at once.</summary>
    public void Seek(float normalizedTime)
    {
        if (_current == null)
            return;
        _time = normalizedTime * _current.Length;
        ApplyPose(_current);
    }

    public void Animate(float seconds)
    {
        if (_current == null)
            return;
        var clip = _current;
        var from = _time;
        _time += seconds * Speed;
        _previousTime += seconds * Speed;
        _fade += seconds;
        if (_fade >= _fadeLength)
            _previous = null;
        ApplyPose(clip);
        RaiseEvents(clip, from, _time);
        // Checked only now, because an event may have started another clip, or the same one again.
        var ended = _time >= clip.Length || _time < 0;
        if (_current != clip || !ended)
            return;
        if (clip.Loops && clip.Length > 0 && _queue.Count == 0)
        {
            // The next frame raises only events after this time. None are missed, because the game's looping clips have no events.
            _time -= MathF.Floor(_time / clip.Length) * clip.Length;
            return;
        }
        _current = null;
        if (_queue.Count == 0)
            return;
        var next = Find(_queue[0]);
        _queue.RemoveAt(0);
        if (next != null)
            Begin(next, fade: 0);
    }

    void Begin(AnimationClip clip, float fade)
    {
        _previous = fade > 0 ? _current : null;
        _previousTime = _time;
        _fade = 0;
        _fadeLength = fade;
        _current = clip;
        _time = Speed < 0 ? clip.Length : 0;
    }

    void ApplyPose(AnimationClip clip)
    {
        _pose ??= new Pose(Transform, startsAtRest: false);
        if (_previous != null)
            _pose.Mix(_previous, _previousTime, weight: 1);
        _pose.Mix(clip, _time, _previous != null ? _fade / _fadeLength : 1);
        _pose.Apply();
    }

    void RaiseEvents(AnimationClip clip, float from, float to)
    {
        if (clip.Events.Length == 0)
            return;
        _listeners.Clear();
        Object.GetComponents(_listeners);
        // An event at the clip's end is due in the frame that reaches the end.
        var reachesEnd = from < clip.Length && to >= clip.Length;
        foreach (var moment in clip.Events)
        {
            var hasCome = moment.Time < to || (reachesEnd && moment.Time >= clip.Length);
            if (moment.Time < from || !hasCome)
                continue;
            foreach (var listener in _listeners)
                listener.OnClipEvent(moment.Name, moment.Argument);
        }
    }
}
