using VYRShareLib;

namespace VYRClient;

/// <summary>Behaviour of the notice boards that offer wanted quests.</summary>
public class ZoneCharacterBehavior_RepeatQuestNPC : BehaviorBase<ZoneCharacterBehavior_RepeatQuestNPC>
{
    const int MarkEffectId = 43284, TalkSound = 75252;

    /// <summary>States of the quest marker above the notice board. The marker is hidden in None and ProgressingQuest.</summary>
    public enum MarkState { None, PossibleGetQuest, ProgressingQuest, PossibleCompleteQuest }

    enum OwnQuestState { Progressing, Complete }

    /// <summary>Ids of all wanted quests that this notice board offers.</summary>
    readonly HashSet<int> _ownableQuestIDs = [];

    /// <summary>States, by quest id, of this notice board's quests that were accepted before this behaviour was enabled.</summary>
    readonly Dictionary<int, OwnQuestState> _ownQuestsStateDic = [];

    public override BehaviorID behaviorID => BehaviorID.RepeatQuestNPC;

    public MarkState _markState { get; private set; }

    bool HasOffer => _markState is MarkState.PossibleGetQuest or MarkState.PossibleCompleteQuest;

    public override void Init(ZoneCharacterBehavior zcb)
    {
        base.Init(zcb);
        _ownableQuestIDs.Clear();
        DataManager.Instance.loaderQuest.FindRepeatQuestIDsByCharID(Rules.charId, _ownableQuestIDs);
    }

    public override void OnCreateUIBillBoard() => UpdateRepeatQuestStateIndicator();

    public override void OnSelect()
    {
        var ui = UIManager.Instance;
        if (HasOffer)
        {
            ui.PlayNpcTalkSoundEffect(TalkSound);
            var offers = QuestManager.Instance.FindWantedZoneQuestDatasForShowing(Rules.charId);
            if (UIManager.Open<PopupWanted>() is { } popup)
                popup.ResetAfterShow(Rules.zId, offers);
            return;
        }
        if (UIManager.Open<WindowQuest>() is { } window)
            window.ShowTabView(WindowQuest.TabViewID.Wanted);
        // Notifies the player if another notice board's quest is active. The state is then None.
        if (_markState == MarkState.None)
            Toast.Say("UI_Quest_Wanted_Inprogress");
    }

    protected override void OnEnable(bool isEnable)
    {
        if (EventManager.IsInstall)
            EventManager.Trigger.GetQuestTrigger().onQuestUpdate -= OnUpdateQuest;
        if (!isEnable)
        {
            SetMarkState(MarkState.None);
            return;
        }
        EventManager.Trigger.GetQuestTrigger().onQuestUpdate += OnUpdateQuest;
        _ownQuestsStateDic.Clear();
        // Hides the marker if the player has a wanted quest from another notice board.
        var hasQuestOfOtherNpc = UpdateMarkStateAboutCurrentZoneQuest();
        if (hasQuestOfOtherNpc)
            return;
        // Stores the states of this notice board's accepted quests.
        foreach (var questID in _ownableQuestIDs)
        {
            if (QuestManager.Instance.GetQuest(questID) is { } quest && quest.IsRunning())
                _ownQuestsStateDic[questID] = quest.IsCompleteCondition() ? OwnQuestState.Complete : OwnQuestState.Progressing;
        }
        SetMarkState(MarkOfOwnQuests());
    }

    void OnUpdateQuest(int questID, eQuestTrigger type, bool reset)
    {
        if (QuestManager.Instance.GetQuest(questID) is null || DataManager.Instance.GetQuestData(questID)?.questCategory != eQuestCategory.Zone)
            return;
        var isOfferedHere = _ownableQuestIDs.Contains(questID);
        if (!isOfferedHere)
        {
            // Hides the marker if the player has a wanted quest from another notice board.
            var hasQuestOfOtherNpc = UpdateMarkStateAboutCurrentZoneQuest();
            if (!hasQuestOfOtherNpc && _markState == MarkState.None)
                SetMarkState(MarkState.PossibleGetQuest);
            return;
        }
        switch (type)
        {
            case eQuestTrigger.Subscribe:
                // Keeps the marker that shows a claimable reward of another quest.
                var hasReward = _markState == MarkState.PossibleCompleteQuest;
                UpdateState(questID, OwnQuestState.Progressing, hasReward ? _markState : MarkState.ProgressingQuest);
                break;
            case eQuestTrigger.Complete:
                OnCompleteQuest(questID);
                break;
            case eQuestTrigger.GainReward:
                OnGainReward(questID);
                break;
            case eQuestTrigger.Unsubscribe:
                OnUnSubscribeQuest(questID);
                break;
        }
    }

    void OnCompleteQuest(int questID) => UpdateState(questID, OwnQuestState.Complete, MarkState.PossibleCompleteQuest);

    void OnGainReward(int questID) => UpdateState(questID, OwnQuestState.Complete, MarkState.PossibleGetQuest);

    void OnUnSubscribeQuest(int questID)
    {
        _ownQuestsStateDic.Remove(questID);
        ChangeMark(MarkOfOwnQuests());
    }

    void UpdateState(int questID, OwnQuestState state, MarkState mark)
    {
        if (_ownQuestsStateDic.ContainsKey(questID))
            _ownQuestsStateDic[questID] = state;
        ChangeMark(mark);
    }

    void ChangeMark(MarkState mark)
    {
        if (mark != _markState)
            SetMarkState(mark);
    }

    MarkState MarkOfOwnQuests()
    {
        if (_ownQuestsStateDic.ContainsValue(OwnQuestState.Complete))
            return MarkState.PossibleCompleteQuest;
        return _ownQuestsStateDic.Count > 0 ? MarkState.ProgressingQuest : GetInitMarkState();
    }

    MarkState GetInitMarkState() => _ownableQuestIDs.Count > 0 ? MarkState.PossibleGetQuest : MarkState.None;

    /// <summary>Hides the marker if the player has a wanted quest from another notice board. Otherwise returns false.</summary>
    bool UpdateMarkStateAboutCurrentZoneQuest()
    {
        if (QuestManager.Instance.FindProgressingOrRewardStepZoneQuest() is not { } quest || _ownableQuestIDs.Contains(quest.questId))
            return false;
        SetMarkState(MarkState.None);
        return true;
    }

    void SetMarkState(MarkState mark)
    {
        _markState = mark;
        UpdateRepeatQuestStateIndicator();
    }

    public void UpdateRepeatQuestStateIndicator() => zoneCharControl.SetRepeatQuestStateIndicator(HasOffer, HasOffer ? MarkEffectId : 0);

    /// <summary>For developers: switches to the next marker.</summary>
    [PublicAPI] public void TestToggleSetMarkState() => SetMarkState(_markState == MarkState.PossibleCompleteQuest ? MarkState.None : _markState + 1);
}
