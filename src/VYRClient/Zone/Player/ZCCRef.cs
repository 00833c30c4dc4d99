namespace VYRClient;

/// <summary>A reference to a character. <see cref="Get"/> returns null once the character's object has returned to the pool.</summary>
public class ZCCRef
{
    ZoneCharacterControl? _target;
    UnitTrigger? _trigger;

    /// <summary>Actor id of the character; 0 if no character is set.</summary>
    public int targetZid { get; private set; }

    public void Set(ZoneCharacterControl? target)
    {
        _target = target;
        targetZid = target != null ? target.GetCharacterAi().zId : 0;
        // A change of channel gives only the player's own character a new actor id.
        var canChangeId = target != null && target.IsMyPC && EventManager.IsInstall;
        Listen(canChangeId ? EventManager.Trigger.GetUnitTrigger() : null);
    }

    public ZoneCharacterControl? Get()
    {
        if (_target == null || targetZid == 0)
            return null;
        // A different id means that the object has returned to the pool.
        if (_target.GetCharacterAi().zId != targetZid)
            Reset();
        return _target;
    }

    /// <summary>Clears the reference, which may otherwise stay subscribed to a global event.</summary>
    public void Reset() => Set(null);

    public bool Is(ZoneCharacterControl? other) => Get() == other;

    /// <summary>Subscribes to the trigger, and unsubscribes from the previous one. Null only unsubscribes.</summary>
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
