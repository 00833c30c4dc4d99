using VYRShareLib;

namespace VYRClient;

// Updates the quests when the server changes them, and manages quest alarms.
public partial class QuestManager
{
    static readonly AlarmManager.eAlarmType[] QuestAlarmTypes = [AlarmManager.eAlarmType.QuestNew, AlarmManager.eAlarmType.QuestReward];
    static readonly eQuestCategory[] QuestRewardAlarmCategory = [eQuestCategory.Daily, eQuestCategory.Weekly, eQuestCategory.Achievement];

    /// <summary>Replaces the quests and drops pending requests. While the player is in a zone, instance quests stay.</summary>
    public void RefreshList(IEnumerable<Quest>? quests)
    {
        _questRewardPackets.Clear();
        _questCompletePackets.Clear();
        _subscribeQuestInfoList.Clear();
        // Keeps instance quests after a reconnect in a zone, because the server may not know their progress.
        _keepsInstanceQuests = SceneLoader.Instance.mSceneType == eSceneType.Zone;
        if (!_keepsInstanceQuests)
            RemoveInstanceQuest();
        RemoveQuests(IdsOf(GetQuests().Where(IsReplaced)), onRemove: ForgetListeners);
        AddQuests([.. (quests ?? []).Where(IsReplaced)]);
        Recategorize();
        WidgetHudQuest.OnRefreshQuests();

        bool IsReplaced(Quest quest) => !_keepsInstanceQuests || GetQuestData(quest.questId) is not InstanceQuestData;
    }

    /// <returns>Whether all quests were added.</returns>
    public bool AddQuests(Quest[] quests, Action<Quest>? onAdd = null)
    {
        var areAllAdded = true;
        foreach (var quest in quests)
            areAllAdded &= AddQuest(quest, onAdd);
        return areAllAdded;
    }

    /// <returns>Whether all quests were removed.</returns>
    public bool RemoveQuests(int[] questIds, Action<Quest>? onRemove = null)
    {
        var areAllRemoved = true;
        foreach (var id in questIds)
            areAllRemoved &= RemoveQuest(id, onRemove);
        return areAllRemoved;
    }

    public bool OnAddQuestsFromServer(int[] questIds)
    {
        var areAllAdded = true;
        foreach (var id in questIds.Where(id => GetQuestData(id) is not null))
        {
            // Restarts an idle quest that the character already has, because CreateQuest would ignore it.
            if (GetQuest(id) is { } held && IsIdle(held))
                Reactivate(held);
            else
                areAllAdded &= CreateQuest(id);
        }
        Recategorize();
        return areAllAdded;
    }

    public void ResetQuests(eQuestCategory category, int[] questIds)
    {
        RemoveQuests(IdsOf(GetQuestsFromCategory(category)), onRemove: ForgetListeners);
        ResetQuests(questIds);
    }

    public void ResetQuests(int[] questIds)
    {
        foreach (var id in questIds)
        {
            RemoveQuest(id, onRemove: ForgetListeners);
            CreateQuest(id);
        }
        Recategorize();
    }

    [PublicAPI] public void ResetQuests() => ResetQuests([.. _questList.Keys]);
    [PublicAPI] public List<Quest> GetDailyQustList() => DailyQuestList;
    [PublicAPI] public void ResetDailyQuests() => ResetQuests(IdsOf(GetDailyQustList()));
    [PublicAPI] public void ResetWeeklyQuests() => ResetQuests(IdsOf(WeeklyQuestList));

    public void OnGiveUpQuest(Quest record)
    {
        if (GetQuest(record.questId)?.GetQuestCategory() is not (eQuestCategory.Zone or eQuestCategory.ZoneGuide))
            return;
        RemoveQuest(record.questId);
        // Creates the same quest again, so that the player can accept it again.
        CreateNextNotRunningZoneQuest(record.questId);
        WidgetHudQuest.UpdateUI(newQuestIds: null);
        if (UIManager.Shown<WindowQuest>() is { } journal)
            journal.UpdateQuestsForce();
    }

    public void AddAlarm(Quest quest, AlarmManager.eAlarmType type) => AlarmManager.instance.AddAlarm(new(type, quest.questId, count: 1, quest));

    public void DeleteAlarms(int questId)
    {
        foreach (var type in QuestAlarmTypes)
            DeleteAlarm(questId, type);
    }

    public void DeleteAlarm(int questId, AlarmManager.eAlarmType type) => AlarmManager.instance.DeleteAlarm(type, questId);

    /// <summary>Whether a wanted quest is not accepted, or a guide quest is not running.</summary>
    static bool IsIdle(Quest quest) => quest.IsZoneQuestNotRunningState() || (quest.GetQuestCategory() == eQuestCategory.ZoneGuide && !quest.IsRunning());

    static void ForgetListeners(Quest quest) => quest.ClearEvent();

    static int[] IdsOf(IEnumerable<Quest> quests) => [.. quests.Select(quest => quest.questId)];

    void Reactivate(Quest quest)
    {
        quest.state = (sbyte)eQuestRunState.Running;
        // Resets the completion step, which isCompleted holds instead of a bool.
        quest.isCompleted = (byte)eQuestCompleteStep.Open;
        quest.SetProgressCount(0);
        AddAlarm(quest, AlarmManager.eAlarmType.QuestNew);
        SubscribeQuest(quest, reset: false);
    }
}
