/*
 * Shows one guild quest and lets the player claim its reward. OnInit creates the reward card and
 * empties the state; InitData then stores the quest, looks up its data row and passes that to
 * UpdateQuest, which draws the card. A click on the receive button only sends a request, so the
 * card changes when UpdateQuest or InitData runs again.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A guild quest with its progress and reward.</summary>
public class ListCardGuildQuestDaily : UICard
{
    const string BtnReceiveitemUIObjKey = "btn_receiveitem", RewarditemEffectUIEventKey = "rewarditem_effect";

    CardItem? rewardCard;
    GuildQuest? quest;

    public GuildQuestData? GetQuestData { get; set; }

    public static ListCardGuildQuestDaily CreateCard(SceneObject parent) => CardGrid.Show<ListCardGuildQuestDaily>(parent);

    public void InitData(GuildQuest guildQuest)
    {
        quest = guildQuest;
        var row = DataManager.Instance.loaderGuild.GetGuildQuestData(guildQuest.questId);
        GetQuestData = row; // a property, despite its name
        // Without a data row the card isn't redrawn, and GetQuestData stays null, which also
        // blocks claiming.
        if (row is not null)
            UpdateQuest(row);
    }

    public void UpdateQuest(GuildQuestData row)
    {
        // The reward depends on the character's class, so without an own character nothing is
        // redrawn.
        if (ZonePlayer.OwnCharacter is not { } own)
            return;
        // Comparing with true makes a missing quest count as neither claimable nor taken, so it
        // shows the progress state.
        var isClaimable = quest?.IsCompleteGuildQeust() == true;
        var isTaken = quest?.IsRewardCompleteGuildQuest() == true;
        // Caps the progress at the goal: 12 of 10 shows as 10/10.
        var progress = Math.Min(quest?.progressCount ?? 0, row.questCompleteValue);
        SetLabel("lbl_questname", Localization.Get(row.questName));
        SetLabel("lbl_questInfo", Localization.Format(row.questDesc!, $"{row.questCompleteValue:N0}"));
        SetSprite("quest_sprite", ListCardQuestDaily.SpriteOf((ListCardQuestDaily.QuestSpriteType)Math.Max(0, row.questIconId)));
        SetLabel("lbl_progressNum", $"{progress:N0}/{row.questCompleteValue:N0}");
        // Avoids dividing by a goal below 1. The cast makes the division fractional: 3 of 10 fills
        // 0.3 instead of 0.
        SetSpriteFillAmount("progressSprite", row.questCompleteValue < 1 ? 0 : (float)progress / row.questCompleteValue);
        SetVisible("progressbar_reward", isClaimable);
        SetVisible("state_progress_base", !isClaimable && !isTaken);
        SetVisible("state_complete_base", isTaken);
        SetVisible("state_reward_base", isClaimable);
        ShowReward(DataManager.Instance.loaderReward.GetRewardFirst(row.rewardGroupId, own.GetCharacterAi().characterClass), isClaimable);
    }

    public void RefreshBadges() { }

    public override void PushPool()
    {
        base.PushPool();
        RevertDepths();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // With no data row the comparison is against null, which yields false, so nothing is sent.
        if (type == UIEventType.Click && key == BtnReceiveitemUIObjKey && quest is not null && quest.progressCount >= GetQuestData?.questCompleteValue)
            ZonePacketHandler.Send_GuildQuestReward(quest.questId);
    }

    protected override void OnInit()
    {
        // Keeps a reward card that exists, so running OnInit again doesn't stack a second one in
        // the holder.
        if (rewardCard == null)
            rewardCard = CardItem.CreateItemCard(GetUIEventObject("rewarditem1")!.Object);
        rewardCard!.SetPossibleTooltip(true);
        quest = null;
        ShowReward(null, isClaimable: false);
    }

    void ShowReward(RewardData? reward, bool isClaimable)
    {
        var item = reward is null ? null : DataManager.Instance.GetItemData(reward.rewardId);
        // Hides the reward card if there is no reward or its item is unknown; the effect needs a
        // claimable quest as well.
        rewardCard!.Object.SetActive(item is not null);
        SetVisible(RewarditemEffectUIEventKey, item is not null && isClaimable);
        if (item is not null)
            rewardCard.SetItemDetail(item, (int)reward!.rewardCount, isShowBG: true);
    }
}
