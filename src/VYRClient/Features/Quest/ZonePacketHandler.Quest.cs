/*
 * Applies the server's quest messages to QuestManager and then updates the quest widgets and the
 * journal. The Packet attribute ties a handler to a message number and class. Most of the work
 * follows a success check, but added quests and refused completions are also handled when the
 * result is an error. Rewards and achievements continue in the static helpers at the end.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Handles the server's messages about quests.
public partial class ZonePacketHandler
{
    const float FailNoticeSeconds = 3;

    [Packet(4058, typeof(SC_QuestTeleport))]
    public void Process_SC_ZONE_LOCAL_QUEST_TELEPORT(IPacket packet)
    {
        var recv = (SC_QuestTeleport)packet;
        // Unlocks the controls after a failed teleport. After a successful one, they are unlocked at the destination.
        if (recv.result != eCommonResult.Success)
            ZonePlayer.SetControlLock(isLock: false);
        // A success with another zoneChangeType sends no request to leave the zone.
        if (Succeeded(recv) && recv.zoneChangeType == eZoneChangeType.QuestTeleport)
            ZoneUtil.SendZoneLeave(eZoneChangeType.QuestTeleport);
    }

    [Packet(7001, typeof(SC_QuestReward))]
    public void Process_SC_MISSION_REWARD(IPacket packet)
    {
        if (!Succeeded(packet, out SC_QuestReward recv))
            return;
        // The quest may be missing from the manager. The used items are still processed and the
        // list is still refreshed.
        if (QuestManager.Instance.GetQuest(recv.questId) is { } quest)
            OnQuestRewarded(quest);
        Inventory.Process_UsedItems(recv.usedItems);
        UIManager.Refresh<WidgetQuestList>();
        // Looks the id up in the quest table, because OnQuestRewarded may already have removed the
        // quest from the manager.
        var isListedInJournal = DataManager.Instance.GetQuestData(recv.questId) is DailyQuestData or WeeklyQuestData;
        if (isListedInJournal && UIManager.Find<WindowQuest>() is { } journal)
            journal.UpdateQuestsForce();
    }

    [Packet(7003, typeof(SC_QuestAdd))]
    public void Process_SC_QUEST_ADD(IPacket packet)
    {
        var recv = (SC_QuestAdd)packet;
        // Adds the received quests even if the result is an error.
        if (recv.questList.Count == 0 && !Succeeded(recv))
            return;
        int[] ids = [.. recv.questList];
        QuestManager.Instance.OnAddQuestsFromServer(ids);
        UIManager.Refresh<WidgetQuestList>();
        WidgetHudQuest.UpdateUI(ids);
    }

    [Packet(7005, typeof(SC_QuestReset))]
    public void Process_SC_QUEST_RESET(IPacket packet)
    {
        var recv = (SC_QuestReset)packet;
        QuestManager.Instance.ResetQuests(recv.category, [.. recv.quests.Select(quest => quest.questId)]);
        if (UIManager.Shown<WindowQuest>() is { } journal)
            journal.UpdateQuestsForce();
    }

    [Packet(7009, typeof(SC_QuestRemove))]
    public void Process_SC_QUEST_REMOVE(IPacket packet)
    {
        QuestManager.Instance.RemoveQuests([.. ((SC_QuestRemove)packet).questList]);
        // Passes null because a removal brings no new quests.
        WidgetHudQuest.UpdateUI(newQuestIds: null);
        UIManager.Refresh<WidgetQuestList>();
        UIManager.Refresh<WindowQuest>();
    }

    [Packet(7011, typeof(SC_QuestComplete))]
    public void Process_SC_QUEST_COMPLETE(IPacket packet)
    {
        if (!Succeeded(packet, out SC_QuestComplete recv))
        {
            // Lets the watchers run OnRefused. AreaQuestEvent, for example, clears its completed
            // flag there, so that entering the area again sends a new request.
            QuestManager.Instance.OnReportRefused(recv.questId);
            return;
        }
        // Completes an achievement if the id is not in the quest table.
        if (DataManager.Instance.GetQuestData(recv.questId) is not { } row)
        {
            OnAchievementCompleted(recv.questId);
            return;
        }
        // The request itself has succeeded here, but the quest can still have ended in failure.
        if (recv.failed)
        {
            // Shows no notice during a manor battle, in which the player cannot continue quests.
            if (!ManorManager.instance.IsBattleEnterTimeCurrentZone())
                ChatManager.Instance.AddPopupHudMessageBoxWith(Localization.Get("UI_QuestPopup_Fail"), Localization.Get(row.questName), FailNoticeSeconds);
            QuestManager.Instance.SetFailQuest(row.questId, recv.failType);
            return;
        }
        // Raises the event only now, because outside instances AreaQuestEvent merely sends a
        // request and waits for this answer. In an instance it raises the same event itself.
        if (row.questType == eQuestType.TriggerArea)
            EventManager.TriggerAreaEvent(row.completeId, row.questId);
        else if (row.questType == eQuestType.NpcInteraction)
            EventManager.NpcInteractionEvent(row.completeId, row.questId);
        QuestManager.Instance.ForceQuestComplete(row.questId);
    }

    [Packet(7017, typeof(SC_QuestGiveUp))]
    public void PROCESS_SC_QUEST_GIVEUP(IPacket packet)
    {
        if (Succeeded(packet, out SC_QuestGiveUp recv))
            QuestManager.Instance.OnGiveUpQuest(recv.quest);
    }

    static void OnQuestRewarded(Quest quest)
    {
        var manager = QuestManager.Instance;
        var row = quest.questData;
        // Null means that no quest follows. Otherwise the list must have at least one element,
        // because next[0] is read below.
        var next = quest.questData.GetNextQuestIDs();
        var isFromWantedBoard = row.questCategory == eQuestCategory.Zone;
        if (isFromWantedBoard && UIManager.Open<PopupWantedResult>() is { } result)
            result.SetReward(row);
        manager.DeleteAlarm(row.questId, AlarmManager.eAlarmType.QuestReward);
        quest.NotifyGetReward();
        EventManager.QuestEvent(row.questId, eQuestTrigger.GainReward);
        ZonePlayer.OwnRules?.questEvents?.OnQuestCompleted(row.questCategory);
        // Keeps daily and weekly quests in the list until the server resets them.
        var isPeriodic = row is DailyQuestData or WeeklyQuestData;
        // Keeps the last quest of a chain, because the journal reads the player's progress from it.
        var isEndOfChain = row is IGroupQuestData && next is null;
        // A daily quest stays. A group quest stays if next is null, but is removed if next is
        // [12]; if it is also a Zone quest, quest 12 is then created. The removal comes before the
        // creation of the successor.
        if (!isPeriodic && !isEndOfChain)
            manager.RemoveQuest(row.questId);
        if (isFromWantedBoard && next is not null)
            manager.CreateNextNotRunningZoneQuest(next[0]);
    }

    static void OnAchievementCompleted(int achievementId)
    {
        // Ignores an id that is neither in the quest table nor a known achievement.
        if (AchievementManager.instance.GetAchievement(achievementId) is not { } achievement)
            return;
        AchievementManager.instance.OnCompleteQuest(achievement);
        ChatManager.Instance.AddPopupAchievementMessage(achievementId);
        if (UIManager.Find<WindowQuest>() is { } journal)
            journal.OnAchievementComplete(achievement.achievementId);
    }
}
