/*
 * Ties gathering to a set of quest ids: with none bound, CanInteraction is false, and so are the
 * base class's CanSelect and IsCollectable. Binding and unbinding refresh the name card marker.
 * Sending Complete starts a wait that hides the marker; a new state, a refusal or enabling the
 * behaviour ends it.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>An object that can be gathered only while a quest needs it.</summary>
public class ZoneCharacterBehavior_QuestCollectable : ZoneCharacterBehavior_CollectableBase<ZoneCharacterBehavior_QuestCollectable>
{
    readonly HashSet<int> _questIDs = [];
    /// <summary>Whether a request to complete the gathering awaits the server's reply.</summary>
    bool _isWaitComplete;

    public override BehaviorID behaviorID => BehaviorID.QuestCollectable;

    public override void Init(ZoneCharacterBehavior zcb)
    {
        base.Init(zcb);
        // Drops the quests of the pooled instance's previous character, so quests must be bound
        // after Init.
        _questIDs.Clear();
    }

    public void BindQuest(int questID)
    {
        _questIDs.Add(questID);
        UpateQuestMarkIndicator();
    }

    public void UnBindQuest(int questID)
    {
        // With quests 7 and 8 bound, removing 7 leaves a count of 1, and the marker stays.
        _questIDs.Remove(questID);
        UpateQuestMarkIndicator();
    }

    public void UpateQuestMarkIndicator() => zoneCharControl.SetNameCardMarker(_questIDs.Count > 0 ? eNameCardMarkerType.Quest : eNameCardMarkerType.None);
    public void UpdateQuestMarkIndicatorByDistance(bool isShowDistance) => zoneCharControl.UpdateQuestIndicatorActive(isShowDistance);
    /// <summary>
    /// Sending Complete leaves the stored state unchanged, so CanInteraction can stay true during
    /// the wait.
    /// </summary>
    public bool IsShowableQuestMark() => CanInteraction() && !_isWaitComplete;
    public void Reset() => _isWaitComplete = false;

    public override bool CanInteraction() => _questIDs.Count > 0 && base.CanInteraction();
    public override void OnCreateUIBillBoard() => UpateQuestMarkIndicator();
    public override void OnObjectActionRefused() => Reset();

    public override void OnState(eObjectActionType type)
    {
        base.OnState(type);
        Reset();
    }

    /// <summary>
    /// Keeps the base class's polling from changing the collectable indicator.
    /// </summary>
    protected override void OnCollectable(bool collectable) { }

    protected override void OnEnable(bool isEnable)
    {
        base.OnEnable(isEnable);
        if (!isEnable)
            return;
        Reset();
        UpateQuestMarkIndicator();
    }

    protected override void OnSendObjectAction(eObjectActionType type)
    {
        if (type != eObjectActionType.Complete)
            return;
        _isWaitComplete = true;
        // Hides the quest marker.
        UpdateQuestMarkIndicatorByDistance(isShowDistance: false);
    }
}
