/*
 * Fills a tab with one card per listed achievement and shows how far the player is toward the next
 * activity rank. ChangeTab and OnResetAchievements rebuild the list: they filter and sort the
 * records, fill the grid, then read the activity. Refresh and RefreshSlot only give new records to
 * cards that exist. Each of these updates goes through RefreshActivityInfo, which stores the
 * activity that the reward check and the reward request rely on, so one of them has to run before
 * a reward can be claimed.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a group's achievements as cards, and the player's activity rank.</summary>
public class WindowQuest_UIAchievement : Component
{
    /// <summary>
    /// Both values are 0 when there is no next rank to reach.
    /// </summary>
    public delegate void OnSetExpDelegate(int score, int stepScore);

    const int MaxChildQuestCount = 5;

    public ScrollView uiScroll = null!;
    public Grid uiGrid = null!;
    public Label lbl_level = null!;
    public ProgressBar pgr_expBar = null!;
    public SceneObject btn_getReward = null!, _scrollImg = null!;

    /// <summary>Reward of the next rank.</summary>
    public CardItem _cardItem = null!;
    public OnSetExpDelegate? _onSetExpDelegate;
    public Action? onCanRewardByGrade, onCompleteGrade, onProgressGrade;

    /// <summary>
    /// Only the source for filling the grid. RefreshSlot does not change it, so it can hold an
    /// older record than the card shows until the next rebuild.
    /// </summary>
    readonly List<Achievement> sortedAchievementList = [];
    /// <summary>
    /// Keyed by the id of the achievement that the card shows now, which changes when a chain moves
    /// on.
    /// </summary>
    readonly Dictionary<int, ListCardQuestAchieve> achievementCards = [];
    AchievementActivity? achievementActivity;

    public void ChangeTab(eActivityGroup group)
    {
        OnResetAchievements(group);
        uiScroll.ResetPosition();
    }

    /// <summary>Updates the list, but keeps its scroll position.</summary>
    public void OnResetAchievements(eActivityGroup group)
    {
        SortAchieveList(group);
        MakeAchieveScrollList();
        RefreshActivityInfo();
    }

    public void Refresh()
    {
        foreach (var card in achievementCards.Values)
        {
            if (card.achievement is { } shown)
                // Redraws the card through the setter of achievement.
                card.achievement = AchievementManager.instance.GetAchievement(shown.achievementId);
        }
        RefreshActivityInfo();
    }

    /// <param name="achievement">the achievement with its new progress, or the next one of its chain; null changes nothing</param>
    public void RefreshSlot(int achievementId, Achievement? achievement)
    {
        // The old key goes before the new one is added, because a chain step changes the id: a
        // card shown for 101 is afterwards found only under 102. An id without a card, such as one
        // of another group, leaves the rank display untouched too.
        if (achievement is null || !achievementCards.Remove(achievementId, out var card))
            return;
        card.achievement = achievement;
        achievementCards[achievement.achievementId] = card;
        RefreshActivityInfo();
    }

    /// <summary>
    /// Judges the rank after the last claimed one, using the activity that RefreshActivityInfo
    /// stored. The first check that fails picks the message: no data, then already received, then
    /// not yet available. The message is null if the reward can be taken.
    /// </summary>
    public bool IsCanTakeActivityReward(out string? message)
    {
        var refusal = achievementActivity is not { } activity ? "UIAchievementMsgNoInfo"
            : activity.IsGetReward(activity.GetRank() + 1) ? "UIEventMsgRewardReceived1"
            : !activity.CanGetReward(activity.GetRank() + 1) ? "UIEventMsgRewardUnableToReceive1"
            : null;
        message = refusal is null ? null : Localization.Get(refusal);
        return refusal is null;
    }

    public void RequestGainActivityReward()
    {
        if (IsCanTakeActivityReward(out var message) && achievementActivity is not null)
            // Requests the reward after the last claimed one, whose rank GetRank returns.
            ZonePacketHandler.SendAchievementActivityReward(achievementActivity.GetRank() + 1);
        else
            Toast.Show(message);
    }

    void SortAchieveList(eActivityGroup group)
    {
        sortedAchievementList.Clear();
        sortedAchievementList.AddRange(AchievementManager.instance.GetAchievementList().Where(record => IsListed(record, group)));
        sortedAchievementList.Sort(WindowQuest.ComparerQuest);
    }

    /// <summary>Whether a group lists an achievement. Secret achievements are listed only after their completion.</summary>
    static bool IsListed(Achievement record, eActivityGroup group)
    {
        if (record.GetAchievementData() is not { } row || row.activityGroup != group || !MissionUtil.IsPossibleInEdition(record))
            return false;
        var isSecret = row.displayType is eDisplayType.NoDisplayDesc or eDisplayType.NoDisplayAll;
        return !isSecret || record.IsCompletedQuest();
    }

    void MakeAchieveScrollList()
    {
        achievementCards.Clear();
        // The callback also registers each card under its id, since Refresh and RefreshSlot find
        // cards only through that dictionary.
        CardGrid.Fill(uiGrid, sortedAchievementList, ListCardQuestAchieve.CreateAchieveCard, (card, record) =>
        {
            card.achievement = record;
            achievementCards[record.achievementId] = card;
        });
        // Five cards still leave the image hidden; the sixth shows it.
        var mustScroll = achievementCards.Count > MaxChildQuestCount;
        _scrollImg.SetActive(mustScroll);
    }

    /// <summary>
    /// Derives the next step from the last claimed rank: with rank 3 claimed, it looks up the
    /// reward row of rank 4. If there is no such row, or no activity yet, both scores become 0 and
    /// the bar and the reward are hidden.
    /// </summary>
    void RefreshActivityInfo()
    {
        achievementActivity = AchievementManager.instance.GetAchievementActivity();
        var rank = achievementActivity?.GetRank() ?? 0;
        var nextRank = rank + 1;
        var step = achievementActivity is null ? null : DataManager.Instance.loaderAchievement.GetActivityRewardData(nextRank);
        var score = step is null ? 0 : achievementActivity!.score;
        var stepScore = step?.score ?? 0;
        lbl_level.Text = $"{rank}";
        SetExp(score, stepScore);
        pgr_expBar.Object.SetActive(step is not null);
        ShowStepReward(step);
        // Has to follow the assignment of achievementActivity, which the check reads. One of the
        // three callbacks is chosen per refresh; onCompleteGrade stands for a complete rank whose
        // reward can't be taken.
        var isTakeable = IsCanTakeActivityReward(out _);
        if (isTakeable)
            onCanRewardByGrade?.Invoke();
        else if (achievementActivity?.IsComplete(nextRank) == true)
            onCompleteGrade?.Invoke();
        else
            onProgressGrade?.Invoke();
        btn_getReward.SetActive(isTakeable);
    }

    void SetExp(int score, int stepScore)
    {
        // A step score of 0 would divide by zero, so the bar is set to empty. The cast keeps the
        // fraction: 30 of 120 gives 0.25, where integer division would give 0.
        pgr_expBar.Value = stepScore == 0 ? 0 : (float)score / stepScore;
        _onSetExpDelegate?.Invoke(score, stepScore);
    }

    void ShowStepReward(AchievementActivityRewardData? step)
    {
        var own = ZonePlayer.OwnCharacter;
        RewardData? reward = null;
        // Rewards depend on the character's class, so nothing is shown without an own character.
        // If the group has several item rewards, the card shows the first.
        if (step is not null && own != null)
            reward = DataManager.Instance.GetRewardbyType(step.rewardGroupId, own.GetCharacterAi().characterClass, eRewardType.Item).FirstOrDefault();
        _cardItem.Object.SetActive(reward is not null);
        if (reward is not null)
            _cardItem.ShowItem(DataManager.Instance.GetItemData(reward.rewardId), reward.rewardCount);
    }
}
