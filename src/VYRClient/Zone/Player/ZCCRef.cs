namespace VYRClient;

/// <summary>
/// Holds a character for as long as it is the same one: actors are pooled, so the object alone does not tell.
/// Whoever owns a reference calls <see cref="Reset"/> at its own end, since the trigger of zone ids outlives the zone.
/// </summary>
public class ZCCRef
{
    ZoneCharacterControl? _target;
    UnitTrigger? _trigger;

    /// <summary>0 while nothing is held.</summary>
    public int targetZid { get; private set; }

    public void Set(ZoneCharacterControl? target)
    {
        _target = target;
        targetZid = target != null ? target.GetCharacterAi().zId : 0;
        // Only the own character ever gets another id.
        var canChangeId = target != null && target.IsMyPC && EventManager.IsInstall;
        Listen(canChangeId ? EventManager.Trigger.GetUnitTrigger() : null);
    }

    public ZoneCharacterControl? Get()
    {
        if (_target == null || targetZid == 0)
            return null;
        if (_target.GetCharacterAi().zId != targetZid)
            Reset();
        return _target;
    }

    public void Reset() => Set(null);

    public bool Is(ZoneCharacterControl? other) => Get() == other;

    void Listen(UnitTrigger? trigger)
    {
        if (trigger == _trigger)
            return;
        if (_trigger != null)
            _trigger.onChangeZID -= OnChangeZID;
        _trigger = trigger;
        if (trigger != null)
            trigger.onChangeZID += OnChangeZID;
    }

    void OnChangeZID(int oldZid, int newZid)
    {
        if (_target != null && _target.GetCharacterAi().zId == oldZid)
            targetZid = newZid;
    }
}
