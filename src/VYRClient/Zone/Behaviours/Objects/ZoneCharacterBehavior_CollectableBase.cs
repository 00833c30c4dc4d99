/*
 * Tracks whether an object can be gathered, and sends the player's requests to start, cancel or
 * complete the gathering. While the behaviour is enabled, a coroutine compares the player's
 * distance with the object's range and refreshes the indicator. A selection reserves the object on
 * ZonePlayer and requests Active. Later states arrive in OnState, which stores them and passes
 * them to ZonePlayer. Through CanInteraction, the stored state then decides whether the object can
 * be selected again.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An object that players can gather from nearby.</summary>
public abstract class ZoneCharacterBehavior_CollectableBase<T> : BehaviorBase<T>, IZoneCharacterBehavior_CollectableBase
    where T : ZoneCharacterBehavior_CollectableBase<T>, new()
{
    const float ReachMargin = 1.1f, PollSeconds = 0.1f;

    eObjectActionType _objectActionType;
    Coroutine? _coCheckDistanceToPC;
    float _distancePossibleInteraction;

    public override void Init(ZoneCharacterBehavior zcb)
    {
        base.Init(zcb);
        _objectActionType = eObjectActionType.None;
        _coCheckDistanceToPC = null;
        // The indicator reaches slightly further than selection: with an interDist of 3 it shows
        // up to about 3.3, while CanSelect passes 3.
        _distancePossibleInteraction = zcb.interDist * ReachMargin;
    }

    protected override void OnEnable(bool isEnable)
    {
        if (isEnable)
        {
            // Enabling twice keeps the running coroutine, so that two never poll at once.
            _coCheckDistanceToPC ??= _zoneCharBehavior.StartBehaviorCoroutine(CheckDistanceToPC());
            return;
        }
        // PushToPool disables the behaviour before it clears zoneCharControl, which OnCollectable
        // still needs here.
        Stop(ref _coCheckDistanceToPC);
        // Shows the indicator at any distance, because CheckDistanceToPC no longer updates it.
        OnCollectable(collectable: true);
    }

    IEnumerator CheckDistanceToPC()
    {
        while (true)
        {
            OnCollectable(IsCollectable());
            yield return Waiters.Seconds(PollSeconds);
        }
    }

    protected virtual void OnCollectable(bool collectable) => zoneCharControl.UpdateCollectableIndicator(collectable);

    public bool IsCollectable() =>
        ZonePlayer.OwnCharacter is { } own && own.GetCharacterAi().Distance(Rules) <= _distancePossibleInteraction && CanInteraction();

    /// <summary>
    /// Any other state, such as Complete, blocks gathering until OnState brings one of these three.
    /// </summary>
    bool IsCollectableObjActionType() => _objectActionType is eObjectActionType.None or eObjectActionType.Deactive or eObjectActionType.Active;

    public override bool CanInteraction() => Rules.IsAlive() && IsCollectableObjActionType();

    /// <summary>Whether the player can start to gather the object from his position.</summary>
    public override bool CanSelect()
    {
        if (!CanInteraction() || !ZonePlayer.Instance.IsCollectable())
            return false;
        return ZonePlayer.OwnCharacter is { } own && own.GetCharacterAi().IsTargetInRange(Rules, _zoneCharBehavior.interDist, checkMargin: false);
    }

    public override void OnSelect()
    {
        ZonePlayer.Instance.ReservedCollectionZID(Rules.zId);
        SendObjectAction(eObjectActionType.Active);
    }

    public void CompleteCollection(int zid, int charid) => SendObjectAction(eObjectActionType.Complete);
    public void CancelCollect() => SendObjectAction(eObjectActionType.Deactive);

    void SendObjectAction(eObjectActionType type)
    {
        RequestAction(type);
        OnSendObjectAction(type);
    }

    protected virtual void OnSendObjectAction(eObjectActionType type) { }

    public override void OnState(eObjectActionType type)
    {
        // Stored first, so that CanInteraction already reflects the new state when ZonePlayer
        // handles it.
        _objectActionType = type;
        ZonePlayer.Instance.OnStateCollectableBehavior(this, type);
    }
}
