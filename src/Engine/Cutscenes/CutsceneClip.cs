namespace Engine;

/// <summary>
/// An action within a <see cref="Cutscene"/>, with a start and a length. On or below the object of a <see cref="CutsceneGroup"/>, it controls that
/// group's actor.
/// </summary>
public abstract class CutsceneClip : Component
{
    /// <summary>Seconds.</summary>
    public float start, length = 1, blendIn, blendOut;

    CutsceneGroup? _group;
    bool _isInitialized, _isEntered;

    public Cutscene Cutscene { get; private set; } = null!;
    public SceneObject? Actor => _group != null ? _group.actor : null;

    /// <summary>Whether the clip can run. If not, it is skipped.</summary>
    public virtual bool IsValid => true;

    /// <summary>The clip's name in a list of clips.</summary>
    public virtual string Info => GetType().Name;

    /// <summary>Returns the clip's opacity or strength, which rises from 0 to 1 during <see cref="blendIn"/> and falls during <see cref="blendOut"/>.</summary>
    public float WeightAt(float localTime)
    {
        var rising = blendIn > 0 ? localTime / blendIn : 1;
        var falling = blendOut > 0 ? (length - localTime) / blendOut : 1;
        return Math.Clamp(Math.Min(rising, falling), 0, 1);
    }

    protected virtual void OnInitialize() { }
    protected virtual void OnEnter() { }
    protected virtual void OnUpdate(float localTime) { }
    protected virtual void OnExit() { }

    /// <summary>Positions the actor for a time of the cutscene at which the clip does not run, for example after its end.</summary>
    internal virtual void Settle(float time) { }

    internal bool Covers(float time) => time >= start && time < start + length;

    internal void Join(Cutscene cutscene)
    {
        Cutscene = cutscene;
        _group = GetInParents<CutsceneGroup>();
        if (_isInitialized)
            return;
        _isInitialized = true;
        OnInitialize();
    }

    internal void Sample(float time)
    {
        if (!Covers(time) || !IsValid)
        {
            // Keeps the actor where a past clip has left it, until a later clip moves it.
            Settle(time);
            return;
        }
        if (!_isEntered)
        {
            _isEntered = true;
            OnEnter();
        }
        // OnEnter may have stopped the cutscene.
        if (_isEntered)
            OnUpdate(time - start);
    }

    internal void Leave()
    {
        if (!_isEntered)
            return;
        _isEntered = false;
        OnExit();
    }
}
