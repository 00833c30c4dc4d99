namespace Engine;

/// <summary>Plays the clips below its object: camera shots, captions, and the actions of actors.</summary>
public sealed class Cutscene : Component, IEachFrame
{
    public enum WrapMode { Once, Loop, PingPong }

    /// <summary>Position in time at which a stop leaves the actors: the end, the start, or the current time. SkipRewindNoUndo is the same as Skip.</summary>
    public enum StopMode { Skip, Rewind, Hold, SkipRewindNoUndo }

    /// <summary>Seconds.</summary>
    public float length;

    /// <summary>The times to which <see cref="Skip"/> jumps, in ascending order.</summary>
    public List<float> sections = [];
    public StopMode defaultStopMode;

    readonly List<CutsceneClip> _clips = [];
    float _start, _end, _direction;
    WrapMode _wrapMode;
    Action? _onStop;

    /// <summary>Raised inside <see cref="Play"/>, before the first clip is entered.</summary>
    public static event Action<Cutscene>? Started;

    public bool IsActive { get; private set; }
    public bool IsPaused { get; private set; }
    public float Time { get; private set; }
    public List<CutsceneGroup> Groups => Object.AllInChildren<CutsceneGroup>(inactiveToo: true);

    public void SetGroupActorOfName(string groupName, SceneObject actor)
    {
        foreach (var group in Groups.Where(group => group.Name == groupName))
            group.actor = actor;
    }

    /// <param name="onStop">called once, however the cutscene ends</param>
    public void Play(float startTime, float endTime, WrapMode wrapMode, Action? onStop)
    {
        Stop();
        _start = startTime;
        _end = Math.Max(startTime, endTime);
        _wrapMode = wrapMode;
        _onStop = onStop;
        _direction = 1;
        IsActive = true;
        IsPaused = false;
        Time = startTime;
        _clips.Clear();
        _clips.AddRange(Object.AllInChildren<CutsceneClip>().OrderBy(clip => clip.start));
        foreach (var clip in _clips)
            clip.Join(this);
        Started?.Invoke(this);
        Sample();
    }

    public void Pause() => IsPaused = IsActive;
    public void Resume() => IsPaused = false;

    /// <summary>Jumps to the next section, or ends the cutscene after the last.</summary>
    public void Skip()
    {
        if (!IsActive)
            return;
        Time = sections.Append(_end).FirstOrDefault(time => time > Time, _end);
        if (Time >= _end)
            Stop(StopMode.Skip);
        else
            Sample();
    }

    public void Stop() => Stop(defaultStopMode);

    public void Stop(StopMode mode)
    {
        if (!IsActive)
            return;
        IsActive = IsPaused = false;
        Time = mode switch { StopMode.Rewind => _start, StopMode.Hold => Time, _ => _end };
        foreach (var clip in _clips)
            clip.Leave();
        // Positions the actors only after all clips have ended, because ending clips can move them.
        foreach (var clip in _clips)
            clip.Settle(Time);
        var onStop = _onStop;
        _onStop = null;
        onStop?.Invoke();
    }

    public void EachFrame()
    {
        if (!IsActive || IsPaused)
            return;
        Time += Clock.Delta * _direction;
        if (Time >= _end && (_wrapMode == WrapMode.Once || _end == _start))
        {
            Stop(StopMode.Skip);
            return;
        }
        if (Time >= _end && _wrapMode == WrapMode.Loop)
        {
            Time = _start + (Time - _start) % (_end - _start);
            foreach (var clip in _clips)
                clip.Leave();
        }
        else if (Time >= _end || Time < _start)
        {
            // Only WrapMode.PingPong gets here.
            var turningPoint = _direction > 0 ? _end : _start;
            Time = Math.Clamp(2 * turningPoint - Time, _start, _end);
            _direction = -_direction;
        }
        Sample();
    }

    protected override void OnDisabled() => Stop(StopMode.Hold);

    /// <summary>
    /// Updates the clips at the current time. Leaves ended clips before it enters new ones, which may use the same window or animator. Any clip may stop
    /// the cutscene.
    /// </summary>
    void Sample()
    {
        foreach (var clip in _clips)
        {
            if (!clip.Covers(Time))
                clip.Leave();
        }
        for (var i = 0; i < _clips.Count && IsActive; i++)
            _clips[i].Sample(Time);
    }
}
