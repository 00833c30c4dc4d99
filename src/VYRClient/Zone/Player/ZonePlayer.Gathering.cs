using VYRShareLib;

namespace VYRClient;

/// <summary>Gathering: reserved when asked for, begun and ended by the server's word, cancelled by a blow, a step or the object's loss.</summary>
public partial class ZonePlayer
{
    const int NoReservation = -1;

    readonly ZCCRef _collectingZoneCharCtrlRef = new();
    int _reservedCollectionZID = NoReservation;
    bool _isWaitingResponseCollectComplete;
    /// <summary>The server has accepted the completion.</summary>
    bool _isWaitingResponseCollectEnd;

    public bool IsCollecting() => _collectingZoneCharCtrlRef.Get() != null;

    /// <summary>There is a gathering for <see cref="EndCollection"/> to end, also when its object has left already.</summary>
    public bool HasCollectionToEnd() => IsCollecting() || _isWaitingResponseCollectComplete || _isWaitingResponseCollectEnd;

    public bool IsReservedCollection() => _reservedCollectionZID != NoReservation;
    public bool IsCollectable() => !HasCollectionToEnd() && !IsReservedCollection();
    public bool IsInteractable() => IsCollectable();

    public void ReservedCollectionZID(int zid)
    {
        _reservedCollectionZID = zid;
        var thing = ZoneManager.Instance.FindCharacterByZid(zid);
        if (thing != null)
        {
            Own.LookAt(thing.GetCharacterAi().position);
            if (Legs.MakeMovePath(movePacket.movePath, false, false))
                SendPacket(movePacket);
        }
        ListenForCancel(true);
    }

    public void ClearReservedCollection()
    {
        _reservedCollectionZID = NoReservation;
        ListenForCancel(false);
    }

    /// <summary>False when nothing was asked for, or it is gone.</summary>
    public bool StartCollection()
    {
        if (!IsReservedCollection())
            return false;
        var thing = ZoneManager.Instance.FindCharacterByZid(_reservedCollectionZID);
        ClearCollection();
        if (thing == null)
            return false;
        _collectingZoneCharCtrlRef.Set(thing);
        Units.onDeleteUnit += OnCollectingUnitDeleted;
        ListenForCancel(true);
        ShowGathering(thing.GetCharacterAi());
        return true;
    }

    public void EndCollection()
    {
        HideGathering();
        ClearCollection();
    }

    public void CancelCollection()
    {
        CollectableOf(_collectingZoneCharCtrlRef.Get())?.CancelCollect();
        Own.AnimateCancelInteraction();
        EndCollection();
    }

    /// <summary>Every collectable in sight tells of its state, also those that others gather.</summary>
    public void OnStateCollectableBehavior(IZoneCharacterBehavior_CollectableBase behavior, eObjectActionType type)
    {
        if (type == eObjectActionType.Complete && behavior == CollectableOf(_collectingZoneCharCtrlRef.Get()))
            (_isWaitingResponseCollectComplete, _isWaitingResponseCollectEnd) = (false, true);
    }

    /// <returns>True when the refusal needs no message.</returns>
    public bool ProcessNotSuccessObjectAction(eCommonResult result, eObjectType objectType, eObjectActionType actionType, int zid)
    {
        if (objectType != eObjectType.Object)
            return false;
        if (_reservedCollectionZID == zid)
            ClearReservedCollection();
        if (!IsCollecting() || _collectingZoneCharCtrlRef.targetZid != zid)
            return false;
        if (result == eCommonResult.EnterWait)
        {
            _isWaitingResponseCollectComplete = false;
            return true;
        }
        CancelCollection();
        return false;
    }

    void OnCollected(int zid, int charId)
    {
        if (_isWaitingResponseCollectEnd)
            return;
        if (CollectableOf(ZoneManager.Instance.FindCharacterByZid(zid)) is not { } collectable)
            EndCollection();
        else if (!_isWaitingResponseCollectComplete)
        {
            collectable.CompleteCollection(zid, charId);
            _isWaitingResponseCollectComplete = true;
        }
    }

    void ClearCollection()
    {
        _collectingZoneCharCtrlRef.Reset();
        _isWaitingResponseCollectComplete = _isWaitingResponseCollectEnd = false;
        Units.onDeleteUnit -= OnCollectingUnitDeleted;
        ClearReservedCollection();
    }

    void ListenForCancel(bool listens)
    {
        Units.onPcAniEnter -= CancelWhenHit;
        Units.onTransitCommand -= CancelWhenMoving;
        if (!listens)
            return;
        Units.onPcAniEnter += CancelWhenHit;
        Units.onTransitCommand += CancelWhenMoving;
    }

    void CancelWhenHit(eAniTrigger animation)
    {
        if (animation == eAniTrigger.Hit)
            CancelCollection();
    }

    void CancelWhenMoving(PlayerCommand cmd)
    {
        if (cmd.type == ePlayerCommandType.Move)
            CancelCollection();
    }

    void OnCollectingUnitDeleted(int zid, int charId)
    {
        if (zid == _reservedCollectionZID)
            ClearReservedCollection();
        else if (zid == _collectingZoneCharCtrlRef.targetZid && !_isWaitingResponseCollectEnd)
            CancelCollectionByOther();
    }

    void CancelCollectionByOther()
    {
        Toast.Say("UI_GuildBattle_Collection1");
        CancelCollection();
    }

    static IZoneCharacterBehavior_CollectableBase? CollectableOf(ZoneCharacterControl? thing) =>
        thing != null && thing.GetZoneCharacterBehavior() is { } behavior ? behavior.GetBehavior() as IZoneCharacterBehavior_CollectableBase : null;
}
