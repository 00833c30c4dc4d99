namespace Engine;

/// <summary>Runs a controller: parameters choose the state, whose clips move the nodes below this object.</summary>
public sealed class Animator : Component, IAnimate
{
    /// <summary>Extra speed at which a figure catches up after a hit stop, as a fraction of its normal speed.</summary>
    const float CatchUp = 0.6f;

    AnimatorController? _controller;
    float[] _values = [];
    /// <summary>The current blend value of each state.</summary>
    float[] _blends = [];
    StateBehaviour[][] _behaviours = [];
    Pose? _pose;
    int _currentIndex = -1, _before = -1;
    float _time, _timeBefore, _fade, _fadeLength;
    /// <summary>Remaining seconds of the hit stop, and the seconds that the shown pose is behind its state.</summary>
    float _hitStop, _hitStopLag;

    public float Speed { get; set; } = 1;
    public CullingMode Culling { get; set; }
    /// <summary>Whether a camera sees the figure: set by the window, and true without one.</summary>
    public bool IsSeen { get; set; } = true;

    /// <summary>The model that the figure was created from, for code that gives it another controller.</summary>
    public Model? Model { get; set; }

    public AnimatorController? Controller
    {
        get => _controller;
        set
        {
            var sameStates = value != null && _controller != null && value.States == _controller.States;
            _controller = value == null ? null : value;
            // Keeps the current state if only the clips differ.
            if (!sameStates)
                Restart();
        }
    }

    public IReadOnlyList<AnimatorParameter> Parameters => _controller == null ? [] : _controller.Parameters;

    /// <summary>Returns an FNV-1a hash, which is the same in every run and on every machine.</summary>
    public static int HashOf(string name)
    {
        var hash = 2166136261u;
        foreach (var letter in name)
            hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }

    public void SetFloat(int hash, float value) => Set(hash, value);
    public void SetInteger(int hash, int value) => Set(hash, value);
    public void SetBool(int hash, bool value) => Set(hash, value ? 1 : 0);
    public void SetTrigger(int hash) => Set(hash, 1);
    public void ResetTrigger(int hash) => Set(hash, 0);

    public float GetFloat(int hash)
    {
        var index = IndexOf(hash);
        return index >= 0 ? _values[index] : 0;
    }

    public AnimatorStateInfo CurrentState
    {
        get
        {
            if (_controller == null || _currentIndex < 0)
                return default;
            var state = _controller.States[_currentIndex];
            var length = LengthOf(state);
            return new AnimatorStateInfo(state.Hash, state.ShortHash, length > 0 ? _time / length : 1, length);
        }
    }

    /// <summary>The clip that has most weight in the current state.</summary>
    public AnimationClip? CurrentClip
    {
        get
        {
            if (_controller == null || _currentIndex < 0)
                return null;
            var (first, second, share) = Motions(_controller.States[_currentIndex]);
            return _controller.Clips[share > 0.5f ? second : first];
        }
    }

    public List<T> GetBehaviours<T>() where T : class
    {
        var list = new List<T>();
        foreach (var state in _behaviours)
            foreach (var behaviour in state)
                if (behaviour is T found)
                    list.Add(found);
        return list;
    }

    /// <summary>Enters a state, whatever the transitions allow. False if there is no such state.</summary>
    public bool Play(int stateHash, float normalizedTime = 0, float fade = 0)
    {
        if (_controller == null)
            return false;
        var index = Array.FindIndex(_controller.States, s => s.Hash == stateHash);
        if (index < 0)
            return false;
        Enter(index, _currentIndex < 0 ? 0 : fade);
        _time = normalizedTime * LengthOf(_controller.States[index]);
        return true;
    }

    /// <summary>Restarts in the next frame, in the first state and with the parameters' defaults. OnStateExit is not called.</summary>
    public void Rewind()
    {
        _currentIndex = _before = -1;
        for (var i = 0; i < _values.Length; i++)
            _values[i] = _controller!.Parameters[i].Default;
    }

    /// <summary>Stops the figure's movement for a moment, as when a weapon hits, then lets it catch up. The state's time and behaviours go on meanwhile.</summary>
    public void HitStop(float seconds) => _hitStop = MathF.Max(_hitStop, seconds - _hitStopLag);

    /// <summary>Poses a figure that was created after this frame's animation step. It would otherwise be drawn in its rest pose.</summary>
    protected override void OnStart() => Animate(0);

    public void Animate(float seconds)
    {
        if (_controller == null || (Culling == CullingMode.CullCompletely && !IsSeen))
            return;
        if (_currentIndex < 0)
            Enter(index: 0, fade: 0);

        var state = _controller.States[_currentIndex];
        FollowBlend(state, seconds);
        var step = seconds * Speed * SpeedOf(state);
        _time += step;
        // During a hit stop the figure falls behind its state, and then catches up.
        _hitStopLag = _hitStop > 0 ? _hitStopLag + step : MathF.Max(0, _hitStopLag - step * CatchUp);
        _hitStop -= seconds;
        if (_before >= 0)
        {
            _timeBefore += seconds * Speed * SpeedOf(_controller.States[_before]);
            _fade += seconds * MathF.Abs(Speed);
            if (_fade >= _fadeLength)
                _before = -1;
        }
        var hasLeft = TakeTransition(_controller.FromAny);
        if (!hasLeft)
            TakeTransition(state.Transitions);
        // A behaviour may have rewound the animator.
        if (_currentIndex < 0)
            return;

        var info = CurrentState;
        foreach (var behaviour in _behaviours[_currentIndex])
            behaviour.OnStateUpdate(this, info, layer: 0);
        if (_controller != null && _currentIndex >= 0 && (Culling == CullingMode.Always || IsSeen))
            Move(_controller);
    }

    /// <summary>Moves the current state's blend towards its parameter. The normalized time stays the same, although the blended length changes.</summary>
    void FollowBlend(AnimatorState state, float seconds)
    {
        if (state.Ease <= 0 || _blends[_currentIndex] == _values[state.BlendBy])
            return;
        var before = LengthOf(state);
        var step = seconds / state.Ease;
        _blends[_currentIndex] = Math.Clamp(_values[state.BlendBy], _blends[_currentIndex] - step, _blends[_currentIndex] + step);
        if (before > 0)
            _time *= LengthOf(state) / before;
    }

    void Restart()
    {
        _currentIndex = _before = -1;
        _pose = null;
        if (_controller == null)
        {
            _values = [];
            _behaviours = [];
            return;
        }
        _values = [.. _controller.Parameters.Select(p => p.Default)];
        _blends = new float[_controller.States.Length];
        _behaviours = [.. _controller.States.Select(s => s.Behaviours.Select(MakeBehaviour).ToArray())];
    }

    static StateBehaviour MakeBehaviour(TemplateNode node)
    {
        var known = TemplateClass.Find(node.Get("class") ?? "") ?? throw node.Error($"there is no state behaviour {node.Get("class")}");
        return (StateBehaviour)new TemplateBuild().MakeData(known.Type, node);
    }

    bool TakeTransition(Transition[] transitions)
    {
        foreach (var transition in transitions)
        {
            if (!IsOpen(transition))
                continue;
            foreach (var condition in transition.Conditions)
            {
                if (_controller!.Parameters[condition.Parameter].Kind == ParameterKind.Trigger)
                    _values[condition.Parameter] = 0;
            }
            Enter(transition.To, transition.Fade);
            return true;
        }
        return false;
    }

    bool IsOpen(Transition transition)
    {
        if (transition.To == _currentIndex && !transition.ToSelf)
            return false;
        if (transition.After >= 0 && CurrentState.NormalizedTime < transition.After)
            return false;
        return Holds(transition.Conditions);
    }

    bool Holds(Condition[] conditions)
    {
        foreach (var (parameter, sign, wanted) in conditions)
        {
            var value = _values[parameter];
            var holds = sign switch { '?' => value != 0, '!' => value == 0, '<' => value < wanted, '>' => value > wanted, _ => value == wanted };
            if (!holds)
                return false;
        }
        return true;
    }

    void Enter(int index, float fade)
    {
        if (_currentIndex >= 0)
        {
            var left = CurrentState;
            foreach (var behaviour in _behaviours[_currentIndex])
                behaviour.OnStateExit(this, left, layer: 0);
        }
        _before = fade > 0 ? _currentIndex : -1;
        // After a hit stop, the figure is behind its state: the fade begins at the shown pose.
        _timeBefore = _time - _hitStopLag;
        _hitStop = _hitStopLag = 0;
        _fade = 0;
        _fadeLength = fade;
        _currentIndex = index;
        _time = 0;
        if (_controller!.States[index] is { Ease: > 0 } eased)
            _blends[index] = _values[eased.BlendBy];
        var entered = CurrentState;
        foreach (var behaviour in _behaviours[index])
            behaviour.OnStateEnter(this, entered, layer: 0);
    }

    void Move(AnimatorController controller)
    {
        _pose ??= new Pose(Transform, startsAtRest: true);
        if (_before >= 0)
            Mix(controller.States[_before], _timeBefore, weight: 1);
        Mix(controller.States[_currentIndex], _time - _hitStopLag, _before >= 0 ? Smooth(_fade / _fadeLength) : 1);
        _pose.Apply();
    }

    static float Smooth(float t) => t * t * (3 - 2 * t);

    void Mix(AnimatorState state, float time, float weight)
    {
        var length = LengthOf(state);
        var progress = length > 0 ? time / length : 0;
        progress = state.Loops ? progress - MathF.Floor(progress) : Math.Clamp(progress, 0, 1);
        var (first, second, secondShare) = Motions(state);
        var clip = _controller!.Clips[first];
        _pose!.Mix(clip, progress * clip.Length, weight);
        if (secondShare <= 0)
            return;
        // Mix blends over the pose so far, so the second clip also reduces the weight of the first. During a fade the weights are only approximate.
        clip = _controller.Clips[second];
        _pose.Mix(clip, progress * clip.Length, weight * secondShare);
    }

    /// <summary>Returns the two clips between which the blend parameter lies, and the weight of the second.</summary>
    (string First, string Second, float Towards) Motions(AnimatorState state)
    {
        var motions = state.Motions;
        if (motions.Length == 1 || state.BlendBy < 0)
            return (motions[0].Clip, motions[0].Clip, 0);
        var value = state.Ease > 0 ? _blends[state.Index] : _values[state.BlendBy];
        for (var i = 1; i < motions.Length; i++)
        {
            if (value >= motions[i].At)
                continue;
            var share = (value - motions[i - 1].At) / (motions[i].At - motions[i - 1].At);
            return (motions[i - 1].Clip, motions[i].Clip, Math.Clamp(share, 0, 1));
        }
        return (motions[^1].Clip, motions[^1].Clip, 0);
    }

    float LengthOf(AnimatorState state)
    {
        var (first, second, towards) = Motions(state);
        var length = _controller!.Clips[first].Length;
        return towards > 0 ? length + (_controller.Clips[second].Length - length) * towards : length;
    }

    float SpeedOf(AnimatorState state) => state.SpeedBy < 0 ? state.Speed : state.Speed * _values[state.SpeedBy];

    void Set(int hash, float value)
    {
        var index = IndexOf(hash);
        if (index >= 0)
            _values[index] = value;
    }

    int IndexOf(int hash)
    {
        if (_controller == null)
            return -1;
        var parameters = _controller.Parameters;
        for (var i = 0; i < parameters.Length; i++)
        {
            if (parameters[i].Hash == hash)
                return i;
        }
        return -1;
    }
}
