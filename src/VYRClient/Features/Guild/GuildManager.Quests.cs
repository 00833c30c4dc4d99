/*
 * Keeps copies of the guild's quests and of the members' claims, and keeps the guild mission
 * alarms in step with them. SetGuildQuestList replaces everything at once, while
 * SetGuildQuestComplite and SetRewardGuildQuest change one quest through SetQuestState, which also
 * redraws the guild window if it is shown. Alarms are keyed by quest id, so one can be removed
 * without touching the others.
 */
using VYRShareLib;

namespace VYRClient;

// Daily guild quests, which all members work on together.
public partial class GuildManager
{
    public const int QuestCompleted = 1, QuestRewarded = 2;

    readonly List<GuildQuest> _guildQuests = [];
    readonly List<GuildMemberQuest> _guildQuestMembers = [];

    public IReadOnlyList<GuildQuest> guildQuests => _guildQuests;
    public IReadOnlyList<GuildMemberQuest> guildQuestMembers => _guildQuestMembers;

    /// <summary>Whether the player can claim the quest's reward, even if other members have already claimed theirs.</summary>
    public bool IsRewardWaiting(GuildQuest quest) => quest.IsCompleteGuildQeust() && !HasClaimed(quest);

    /// <summary>
    /// A claim with state 0 does not count, and neither do the claims of other characters.
    /// </summary>
    public bool HasClaimed(GuildQuest quest) =>
        _guildQuestMembers.Exists(claim => claim.questId == quest.questId && claim.state != 0 && claim.charGuId == AccountInfo.Instance.charGuId);

    public void SetGuildQuestList(SC_GuildQuestList recv)
    {
        // Also removes the old alarms, which would otherwise stay for quests that are no longer
        // listed.
        ClearGuilDQuestList();
        _guildQuests.AddRange(recv.questList.Select(quest => quest.Clone()));
        _guildQuestMembers.AddRange(recv.memberList.Select(claim => claim.Clone()));
        // IsRewardWaiting looks in _guildQuestMembers, so both lists must be filled before this
        // loop.
        foreach (var quest in _guildQuests.Where(IsRewardWaiting))
            AddGuildMissionAlarm(quest.questId);
    }

    public void SetGuildQuestComplite(int questId) => SetQuestState(questId, QuestCompleted);

    public void SetRewardGuildQuest(int questId)
    {
        RemoveGuildMissionAlarm(questId);
        SetQuestState(questId, QuestRewarded);
        // A quest without a row in the quest table shows no reward popup, but its alarm and state
        // are still updated.
        if (DataManager.Instance.loaderGuild.GetGuildQuestData(questId) is { } row)
            PopupMailResult.ShowUI(ItemUtil.GetItemPairByReward(row.rewardGroupId), message: "");
    }

    public void ClearGuilDQuestList()
    {
        _guildQuests.Clear();
        _guildQuestMembers.Clear();
        RemoveGuildMissionAlarm();
    }

    public void AddGuildMissionAlarm(int questId) => AlarmManager.instance.AddAlarm(new(AlarmManager.eAlarmType.GuildMission, questId, count: 1));
    public void RemoveGuildMissionAlarm(int questId) => AlarmManager.instance.DeleteAlarm(AlarmManager.eAlarmType.GuildMission, questId);
    public void RemoveGuildMissionAlarm() => AlarmManager.instance.DeleteAlarm(AlarmManager.eAlarmType.GuildMission);

    void SetQuestState(int questId, int state)
    {
        // An unknown quest id changes nothing in the list, but the window is still redrawn.
        if (_guildQuests.Find(quest => quest.questId == questId) is { } known)
        {
            known.state = state;
            // Gets the full progressCount for the reward button, because SC_GuildQuestCompleted does not contain it.
            var fullCount = DataManager.Instance.loaderGuild.GetGuildQuestData(questId)?.questCompleteValue ?? 0;
            // Never lowers the count. With a full count of 50, a progress of 30 becomes 50;
            // without a table row the full count is 0 and 30 stays.
            known.progressCount = Math.Max(known.progressCount, fullCount);
        }
        if (UIManager.Shown<WindowGuildManage>() is { } window)
            window.RefreshGuildManage();
    }
}
