/*
 * Fills one card of the weekly list from a Quest, and requests the reward when its claim button is
 * clicked. The claim state is part of the UI keys, so SetQuest shows one state's object and writes
 * name and counts only there. OnInit must create the reward slot before SetQuest runs.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A weekly quest, with its progress and reward.</summary>
public class ListCardQuestWeekly : UICard
{
    public const string BtnReceiveitemUIObjKey = "btn_rewarditem";
    const string ItemCardEffectUIEventObjKey = "itemcard_base_effect";

    QuestRewardSlot? _reward;
    int _questID;

    public void SetQuest(Quest quest)
    {
        // Only the id is kept; a click looks the quest up again in QuestManager.
        _questID = quest.questId;
        var state = QuestClaimState.Of(quest, quest.IsCompleteCondition());
        foreach (var look in QuestClaimState.All)
            SetVisible($"state_{look}", look == state);
        SetLabel($"state_{state}_questname", quest.questData.questName, localize: true);
        // The count and the goal are two labels: 3 of 10 gives "( 3" and "/10 )".
        SetLabel($"state_{state}_num", QuestClaimState.CountText(QuestClaimState.CappedCountOf(quest)));
        SetLabel($"state_{state}_numall", QuestClaimState.GoalText(quest.questData.completeValue));
        SetLabel("lbl_questGoal", quest.questData.completeDesc, localize: true);
        SetProgressBar("progressbar", QuestClaimState.ProgressOf(quest));
        _reward!.ShowFirstOf(quest, state == QuestClaimState.Reward);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == BtnReceiveitemUIObjKey)
            OnBtnRewardItem();
    }

    protected override void OnInit() => _reward ??= new(this, "itemcard_base", ItemCardEffectUIEventObjKey);

    void OnBtnRewardItem() => WindowQuest.RequestToGainReward(QuestManager.Instance.GetQuest(_questID));
}
