/*
 * Keeps the player's achievement records in step with the server and passes changes on to the
 * alarms and the journal. ResetAchievement replaces the whole list; the ProcessPacket methods then
 * update, add or drop single records and tell the journal window if it exists. A record gets its
 * table row and its OnRefresh handler when it enters the list, so records must enter through Add
 * and leave through Remove, Drop or RemoveAchievementAll.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Manages the player's achievements. Each chain of achievements has one record, for its current step.</summary>
public class AchievementManager : iContents
{
    const AlarmManager.eAlarmType RewardAlarm = AlarmManager.eAlarmType.AchievementReward;

    /// <summary>
    /// Alarm types that are cleared together with an achievement. Remove and RemoveAchievementAll
    /// clear only these, so an alarm of a type not listed here would outlive its achievement.
    /// </summary>
    static readonly IReadOnlyList<AlarmManager.eAlarmType> alramTypes = [RewardAlarm];

    readonly List<Achievement> achievementList = [];
    AchievementActivity? achievementActivity;

    public static AchievementManager instance => ContentsManager.Get<AchievementManager>(eContentsType.Achievement)!;
    static WindowQuest.WindowQuest_AchievementTabView? Tab =>
        UIManager.Find<WindowQuest>() is { } journal ? journal.GetTabView<WindowQuest.WindowQuest_AchievementTabView>() : null;

    public List<Achievement> GetAchievementList() => achievementList;

    /// <summary>Returns the activity score; null until the server has sent it.</summary>
    public AchievementActivity? GetAchievementActivity() => achievementActivity;

    public Achievement? GetAchievement(int achievementId) => achievementList.Find(achievement => achievement.achievementId == achievementId);

    /// <summary>Replaces all achievements. <see cref="ZonePlayer.SetPC"/> later subscribes the running ones to the game's events.</summary>
    public void ResetAchievement(List<Achievement>? achievements)
    {
        // Runs before the new records are added, so that the old ones lose their OnRefresh handler
        // and their alarms.
        RemoveAchievementAll();
        achievementActivity = null;
        achievements?.ForEach(Add);
    }

    public void Add(Achievement? achievement)
    {
        if (achievement is null)
            return;
        // A record that is already listed skips this block, so its handler is not attached twice,
        // but its reward alarm is still checked below.
        if (!achievementList.Contains(achievement))
        {
            // A record without a table row stays out of the list, because readers of the list,
            // such as the journal's badges, use questData without a null check.
            if (DataManager.Instance.GetAchievementData(achievement.achievementId) is not { } row)
            {
                VYRLog.Warn($"Achievement.achievementId 데이터가 없음. id:{achievement.achievementId} questId:{achievement.questId}");
                return;
            }
            achievement.questData = row;
            achievement.OnRefresh += OnRefreshQuest;
            achievementList.Add(achievement);
        }
        if (achievement.IsClaimable())
            AddAlarm(achievement, RewardAlarm);
    }

    public void Remove(Achievement? achievement)
    {
        if (achievement is null)
            return;
        achievementList.Remove(achievement);
        achievement.OnRefresh -= OnRefreshQuest;
        foreach (var type in alramTypes)
            RemoveAlarm(achievement.achievementId, type);
    }

    public void RemoveAchievementAll()
    {
        // Detaches the handlers first, because after Clear the list no longer leads to the
        // records.
        foreach (var achievement in achievementList)
            achievement.OnRefresh -= OnRefreshQuest;
        achievementList.Clear();
        foreach (var type in alramTypes)
            AlarmManager.instance.DeleteAlarm(type);
    }

    public void AddAlarm(Achievement achievement, AlarmManager.eAlarmType type) =>
        AlarmManager.instance.AddAlarm(new(type, achievement.achievementId, count: 1, achievement));

    public void RemoveAlarm(int achievementID, AlarmManager.eAlarmType type) => AlarmManager.instance.DeleteAlarm(type, achievementID);

    public void OnCompleteQuest(Achievement achievement)
    {
        if (!achievement.IsGetReward())
            AddAlarm(achievement, RewardAlarm);
    }

    /// <summary>
    /// Runs when a listed record raises OnRefresh, and passes the record on only if the journal
    /// window exists.
    /// </summary>
    public void OnRefreshQuest(Quest? quest)
    {
        if (quest is Achievement achievement && UIManager.Find<WindowQuest>() is { } journal)
            journal.OnAchievementRefresh(achievement);
    }

    /// <summary>Updates known achievements in place, adds new ones, and removes any that the message lacks.</summary>
    public void ProcessPacket_Info(SC_AchievementInfo recv)
    {
        // Begins as a copy of the held records, from which the loop strikes those that the message
        // names. With 1 and 2 held and 2 and 3 received, 2 is updated, 3 is added and 1 is
        // dropped.
        List<Achievement> stale = [.. achievementList];
        foreach (var record in recv.achievementList)
        {
            if (GetAchievement(record.achievementId) is { } held)
            {
                // Changes the held object instead of replacing it, so its OnRefresh handler and
                // other references to it stay valid.
                held.UpdateDataFrom(record);
                stale.Remove(held);
                continue;
            }
            Add(record);
            // Checks the list again, because Add refuses a record that has no table row.
            if (record.IsRunning() && achievementList.Contains(record))
                ZonePlayer.OwnRules?.questEvents?.SubcribeQuest(record);
        }
        stale.ForEach(Drop);
        achievementActivity = recv.achievementActivity;
        Tab?.OnResetAchievements();
    }

    /// <summary>Advances a claimed achievement to its next step.</summary>
    public void ProcessPacket_Reward(SC_AchievementReward recv)
    {
        var next = recv.nextAchievement;
        // Advances to the next step. The last step of a chain stays unchanged until the next SC_AchievementInfo.
        if (next is not null && GetAchievement(recv.achievementId) is { } held)
        {
            if (DataManager.Instance.GetAchievementData(next.achievementId) is { } row)
            {
                held.UpdateDataFrom(next);
                // The row must change with the record, or readers of questData would still see the
                // claimed step.
                held.questData = row;
            }
            else
            {
                // Removes the achievement, because the client cannot show a step that has no table row.
                Drop(held);
                // With null the journal fills its whole list again instead of refreshing one slot
                // with the missing step.
                next = null;
            }
        }
        achievementActivity = recv.achievementActivity;
        if (UIManager.Find<WindowQuest>() is { } journal)
            journal.OnAchievementReward(recv.achievementId, next);
        // The alarm is filed under the id of the claimed step, so that id removes it, whatever the
        // next step is.
        RemoveAlarm(recv.achievementId, RewardAlarm);
    }

    public void ProcessPacket_Activity_Reward(SC_AchievementActivityReward recv)
    {
        achievementActivity = recv.achievementActivity;
        Tab?.UpdateQuest(questIDList: null); // null updates the page in any case
    }

    /// <summary>
    /// Ends both subscriptions of a record: the one to the game's events here, and the one to
    /// OnRefresh in Remove, which does not touch questEvents.
    /// </summary>
    void Drop(Achievement achievement)
    {
        ZonePlayer.OwnRules?.questEvents?.UnsubcribeQuest(achievement);
        Remove(achievement);
    }
}
