/*
 * Draws one achievement as a card and sends the request for its reward. Assigning the achievement
 * property looks up the table row and calls Refresh, which fills the texts, the progress bar, the
 * state and the reward slots from the record and the row. A click on the button goes through
 * IsCanGetReward and then, for the Collection group, through a confirmation. The card does not
 * change itself after a claim: the server's answer reaches AchievementManager, which has the
 * journal refresh the slot.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An achievement in the journal, with its rewards and the button that claims them.</summary>
public class ListCardQuestAchieve : UICard
{
    public enum ProgressState { Complete, Reward, Progress }

    const string BtnReceiveitemUIObjKey = "btn_get", IconUIKey = "icon";
    const string Title = "lbl_title_", Count = "lbl_exp_cur_", Goal = "lbl_exp_max_";
    /// <summary>
    /// Number of reward slots on the card, obj_itemcard1 and obj_itemcard2. Rewards beyond the
    /// second are not shown.
    /// </summary>
    const int REWARD_MAX = 2;

    /// <summary>Icons of the activity groups, beginning with group 1.</summary>
    static readonly string[] IconTextures =
    [
        "ui/common/txt_achieve_combat.png", "ui/common/txt_achieve_grow.png", "ui/common/txt_achieve_economy.png", "ui/common/txt_achieve_life.png",
        "ui/common/txt_achieve_challenge.png", "ui/common/txt_achieve_great.png", "ui/common/txt_achieve_collection.png",
    ];

    static readonly Dictionary<ProgressState, string> ProgressStateBaseUIKeys = new()
    {
        [ProgressState.Complete] = "progress_complete", [ProgressState.Reward] = "progress_reward", [ProgressState.Progress] = "progress_progress",
    };

    readonly CardItem[] itemCard = new CardItem[REWARD_MAX];
    Achievement? _achievement;
    AchievementData? _achievementData;

    /// <summary>
    /// Assigning redraws the card even if the record is the same object, which matters because
    /// records are updated in place. The table row is looked up each time and is also stored in the
    /// record. Null gives an empty card.
    /// </summary>
    public Achievement? achievement
    {
        get => _achievement;
        set
        {
            _achievement = value;
            _achievementData = value is null ? null : DataManager.Instance.GetAchievementData(value.achievementId);
            value?.questData = _achievementData!;
            Refresh();
        }
    }

    public static ListCardQuestAchieve CreateAchieveCard(SceneObject parent) => CardGrid.Show<ListCardQuestAchieve>(parent);

    public override void Refresh()
    {
        // Clears the title, count and goal labels, which exist once for each ProgressState.
        foreach (var prefix in (ReadOnlySpan<string>)[Title, Count, Goal])
            SetLabelForEachProgress(prefix, "");
        SetLabel("lbl_desc", "");
        SetVisible("bar_progress", false);
        if (_achievement is not { } record || _achievementData is not { } row)
            return;
        SetIcon(row.activityGroup);
        // Either type hides the title, description and progress until completion. After it,
        // NoDisplayDesc shows all three, while NoDisplayAll shows only the title. The state and
        // the rewards are drawn in every case.
        var isHiddenAtFirst = row.displayType is eDisplayType.NoDisplayDesc or eDisplayType.NoDisplayAll;
        var isSecret = isHiddenAtFirst && !record.IsCompletedQuest();
        if (!isSecret)
        {
            var suffix = record.IsGetReward() ? $" ({Localization.Get("UI_Quest_Weekly_End")})" : "";
            SetLabelForEachProgress(Title, Localization.Get(row.questName) + suffix);
        }
        // Shows the description and the progress, which NoDisplayAll hides even after the achievement is completed.
        if (!isSecret && row.displayType != eDisplayType.NoDisplayAll)
        {
            SetLabel("lbl_desc", Localization.Get(row.questDesc));
            SetLabelForEachProgress(Count, $"{record.progressCount:N0}");
            SetLabelForEachProgress(Goal, $"/{row.completeValue:N0}");
            SetVisible("bar_progress", true);
            // The cast makes this a floating-point division, so 3 of 10 fills 0.3 of the bar.
            SetProgressBar("bar_progress", (float)record.progressCount / row.completeValue);
        }
        SetProgressState(StateOf(record));
        ShowRewards(row.rewardGroupId, record.IsClaimable());
    }

    /// <summary>
    /// Checks whether the reward can be claimed now. The first refusal wins, so an achievement
    /// already claimed is reported as such even if the backpack is full. The message is null
    /// exactly when the result is true.
    /// </summary>
    public bool IsCanGetReward(out string? message)
    {
        string? refusal = null;
        if (_achievement is null || _achievementData is null)
            refusal = "UIAchievementMsgNoAchievement";
        else if (_achievement.IsGetReward())
            refusal = "UIAchievementMsgAlreadyComplete";
        else if (!_achievement.IsCompleteCondition())
            refusal = "UIAchievementMsgNoComplete";
        else if (!InventoryManager.instance.IsEnoughBackPackSpace())
            refusal = "UI_Achievement_Inventory_Full";
        message = refusal is null ? null : Localization.Get(refusal);
        return refusal is null;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == BtnReceiveitemUIObjKey)
            OnBtnReward();
    }

    public override void PushPool()
    {
        base.PushPool();
        RevertDepths();
    }

    protected override void OnInit()
    {
        for (var i = 0; i < REWARD_MAX; i++)
        {
            // Creates each slot's card only once, so a repeated OnInit keeps the existing ones.
            // They must exist before a record is assigned, because ShowRewards uses them without a
            // check.
            if (itemCard[i] == null)
                itemCard[i] = CardItem.CreateItemCard(GetUIEventObject($"obj_itemcard{i + 1}")!.Object)!;
            itemCard[i].SetPossibleTooltip(true);
        }
        achievement = null; // shows an empty card
    }

    static ProgressState StateOf(Achievement record)
    {
        // Comes first, so that a claimed achievement counts as Complete and not as Reward, even if
        // its condition still holds.
        if (record.IsGetReward())
            return ProgressState.Complete;
        return record.IsCompleteCondition() ? ProgressState.Reward : ProgressState.Progress;
    }

    void SetIcon(eActivityGroup group)
    {
        // Group 1 uses index 0 and group 7 uses index 6. For a group outside this range
        // ElementAtOrDefault gives null, and the texture stays as it is.
        if (IconTextures.ElementAtOrDefault((int)group - 1) is { } path)
            SetTexture(IconUIKey, path);
    }

    void SetProgressState(ProgressState state)
    {
        // Shows the object of the given state and hides the other two. Their labels need no
        // change, because SetLabelForEachProgress writes each text to all three.
        foreach (var (own, key) in ProgressStateBaseUIKeys)
            SetVisible(key, own == state);
    }

    void SetLabelForEachProgress(string prefix, string text)
    {
        SetLabel(prefix + "complete", text);
        SetLabel(prefix + "progress", text);
        SetLabel(prefix + "reward", text);
    }

    void ShowRewards(int rewardGroupId, bool isClaimable)
    {
        // The rewards depend on the character's class. Without an own character the list is empty,
        // and both slots are hidden.
        var own = ZonePlayer.OwnCharacter;
        var rewards = own == null ? [] : DataManager.Instance.GetRewardArray(rewardGroupId, own.GetCharacterAi().characterClass);
        for (var i = 0; i < REWARD_MAX; i++)
        {
            // A slot keeps the position of its reward, so a non-item reward followed by an item
            // leaves the first slot hidden and shows the item in the second.
            var isItem = i < rewards.Length && rewards[i].rewardType == eRewardType.Item;
            itemCard[i].Object.SetActive(isItem);
            if (isItem)
                itemCard[i].ShowItem(DataManager.Instance.GetItemData(rewards[i].rewardId), rewards[i].rewardCount);
            SetVisible($"obj_itemcard{i + 1}_effect", isItem && isClaimable);
        }
    }

    void OnBtnReward()
    {
        // IsCanGetReward already refuses a missing record or row; the two null checks repeat this
        // only so that both count as non-null below.
        if (!IsCanGetReward(out var message) || _achievement is null || _achievementData is null)
        {
            Toast.Show(message);
            return;
        }
        // Keeps the id: this card may show another achievement before the player confirms.
        var achievementId = _achievement.achievementId;
        // Groups other than Collection need no confirmation, so their request goes out at once.
        if (_achievementData.activityGroup != eActivityGroup.Collection)
        {
            ZonePacketHandler.SendAchievementReward(achievementId);
            return;
        }
        // Asks the player to confirm that the current character gets this reward.
        PopUpMessageBox.Show(Localization.Get("Collection_Achievement_Notice_Title"), Localization.Get("Collection_Achievement_Notice_Desc"), PopUpMessageBox.ePopupType.OkCancel,
            (result, _) =>
            {
                if (result == PopUpMessageBox.ePopupResult.Ok)
                    ZonePacketHandler.SendAchievementReward(achievementId);
            });
    }
}
