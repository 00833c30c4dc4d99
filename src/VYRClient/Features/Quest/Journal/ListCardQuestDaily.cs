/*
 * Fills one card of the daily list from a Quest, and passes a click on its claim button to
 * WindowQuest.RequestToGainReward. The claim state picks which of three base objects is visible
 * and whether the reward slot gets its claimable look. OnInit must run before InitData, which uses
 * the reward slot created there.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A daily quest, with its image, progress and reward.</summary>
public class ListCardQuestDaily : UICard
{
    /// <summary>Quest images. The quest tables refer to them by numeric value.</summary>
    public enum QuestSpriteType
    {
        /// <summary>
        /// The order matters, because SpriteOf builds the sprite name from the value plus one:
        /// Monster is 0 and gives quest_dayimg_01, GuildAttend is 12 and gives quest_dayimg_13.
        /// Inserting a member in the middle shifts the images of all later ones.
        /// </summary>
        Monster, Gold, Potion, MagicStone, Exp, MiddleHelthPortion, SpeedPortion, BattlePortion, SummonPet, FountainThrowCoin, ReceiveFortunaLuckBuff,
        ShopBuyChest, GuildAttend,
    }

    public const string BtnReceiveitemUIObjKey = "btn_receiveitem";

    QuestRewardSlot? _reward;

    public Quest? quest { get; private set; }

    public void InitData(Quest daily)
    {
        quest = daily;
        var row = daily.questData;
        SetLabel("lbl_questname", row.questName, localize: true);
        SetLabel("lbl_questGoal", row.completeDesc, localize: true);
        SetLabel("lbl_questInfo", row.questDesc, localize: true);
        // A row that is not DailyQuestData falls back to 0, the Monster image. An iconId outside
        // the enum gives an empty sprite name.
        SetQuestSprite((QuestSpriteType)((row as DailyQuestData)?.iconId ?? 0));
        // The count is capped at the goal, so 7 of 5 reads "5/5".
        SetLabel("lbl_progressNum", $"{QuestClaimState.CappedCountOf(daily):N0}/{row.completeValue:N0}");
        SetSpriteFillAmount("progressSprite", QuestClaimState.ProgressOf(daily));
        var state = QuestClaimState.Of(daily, daily.IsCompletedQuest());
        foreach (var look in QuestClaimState.All)
            SetVisible($"state_{look}_base", look == state);
        var isReward = state == QuestClaimState.Reward;
        ShowProgressbarReward(isReward);
        _reward!.ShowFirstOf(daily, isReward);
    }

    /// <summary>Returns the sprite name for a daily quest or guild quest; empty for an undefined type.</summary>
    public static string SpriteOf(QuestSpriteType type) => Enum.IsDefined(type) ? $"quest_dayimg_{(int)type + 1:00}" : "";

    public void SetQuestSprite(QuestSpriteType questSpriteType) => SetSprite("quest_sprite", SpriteOf(questSpriteType));

    public void ShowProgressbarReward(bool isShow) => SetVisible("progressbar_reward", isShow);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == BtnReceiveitemUIObjKey)
            WindowQuest.RequestToGainReward(quest);
    }

    protected override void OnInit() => _reward ??= new(this, "rewarditem1", "rewarditem_effect");
}
