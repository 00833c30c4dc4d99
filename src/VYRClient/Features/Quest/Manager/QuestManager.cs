using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Manages the current character's quests. Client and server both count progress, but only the server grants rewards.</summary>
public partial class QuestManager : SingletonComponentDontDestroy<QuestManager>, IEachFrame
{
    static readonly Predicate<Quest> _filterForQuestRunning = quest => quest.IsRunning();
    static readonly Predicate<Quest> _filterForEventQuestHideCard = quest => quest.questData is EventQuestData { isHideCard: false };

    readonly OrderedDictionary<int, Quest> _questList = [];
    readonly ZCCRef _pcZCCRef = new();

    /// <summary>Cache of the quests by category. Call <see cref="CategorizeQuest"/> after adding a quest.</summary>
    readonly Dictionary<eQuestCategory, List<Quest>> _categoriedQuestList = new(new QuestCategoryComparer())
    {
        [eQuestCategory.Epic] = [], [eQuestCategory.Zone] = [], [eQuestCategory.Instance] = [],
        [eQuestCategory.Daily] = [], [eQuestCategory.Weekly] = [], [eQuestCategory.Event] = [],
    };

    public List<Quest> DailyQuestList => _categoriedQuestList[eQuestCategory.Daily];
    public List<Quest> WeeklyQuestList => _categoriedQuestList[eQuestCategory.Weekly];

    /// <summary>Creates a quest from its table row. False if the row is missing or the character already has the quest.</summary>
    /// <param name="onAdd">runs before the quest receives events of the player's character</param>
    public bool CreateQuest(int questId, Action<Quest>? onAdd = null)
    {
        if (_questList.ContainsKey(questId) || GetQuestData(questId) is not { } row)
            return false;
        var quest = new Quest();
        quest.SetupQuest(row);
        AddQuest(quest, onAdd);
        var isOnlyOffered = row.questCategory == eQuestCategory.Zone && !quest.IsRunning();
        if (row.questCategory != eQuestCategory.ZoneGuide && !isOnlyOffered)
            AddAlarm(quest, AlarmManager.eAlarmType.QuestNew);
        return true;
    }

    public bool AddQuest(Quest quest, Action<Quest>? onAdd = null)
    {
        // Cancels a subscription that is postponed because the character is dead.
        RemoveSubscribeQuestInfo(quest.questId);
        if (_questList.ContainsKey(quest.questId))
            return false;
        quest.questData ??= GetQuestData(quest.questId)!;
        if (quest.questData is null)
            return false;
        _questList.Add(quest.questId, quest);
        // Runs onAdd before the event, whose listeners read the state that onAdd sets.
        onAdd?.Invoke(quest);
        EventManager.QuestEvent(quest.questId, eQuestTrigger.Create);
        // Opens the quest's popup, if it has one. SubscribeQuest then runs when the popup closes.
        var isPresented = SceneLoader.Instance.mSceneType == eSceneType.Zone && SummeryQuestUI(quest.questData);
        if (!isPresented)
            SubscribeQuest(quest, reset: false);
        if (QuestRewardAlarmCategory.Contains(quest.GetQuestCategory()) && quest.IsCompleteCondition() && !quest.IsGetReward())
            AddAlarm(quest, AlarmManager.eAlarmType.QuestReward);
        return true;
    }

    public bool RemoveQuest(int questId, Action<Quest>? onRemove = null)
    {
        // Cancels a subscription that is postponed because the character is dead.
        RemoveSubscribeQuestInfo(questId);
        if (GetQuest(questId) is not { } quest)
            return false;
        onRemove?.Invoke(quest);
        UnsubscribeQuest(quest, reset: false);
        if (quest.questData is EpicQuestData { deletedBehaviour: { Length: > 0 } graph })
            PlayInstantQuestEvent(graph);
        _questList.Remove(questId);
        EventManager.QuestEvent(questId, eQuestTrigger.Delete);
        DeleteAlarms(questId);
        Recategorize();
        return true;
    }

    public Quest? GetQuest(int questId) => _questList.GetValueOrDefault(questId);
    public Quest[] GetQuests() => [.. _questList.Values];
    public QuestData? GetQuestData(int questId) => DataManager.Instance.GetQuestData(questId);

    public void CategorizeQuest(Quest[]? quests)
    {
        if (quests is null)
            return;
        foreach (var (category, list) in _categoriedQuestList)
        {
            list.Clear();
            list.AddRange(quests.Where(quest => GetQuestData(quest.questId)?.questCategory == category));
            // Sorts all categories except zone and instance quests, which keep their order of creation.
            if (category is not (eQuestCategory.Zone or eQuestCategory.Instance))
                list.Sort(CompareFunc);
        }
    }

    public Quest[] GetQuestsFromCategory(eQuestCategory category) => [.. _questList.Values.Where(quest => quest.GetQuestCategory() == category)];
    [PublicAPI] public Quest[] GetQuestsFromCompleted(byte isCompleted) => [.. _questList.Values.Where(quest => quest.isCompleted == isCompleted)];
    [PublicAPI] public Dictionary<int, Quest> GetQuestDicFromCategory(eQuestCategory category) => GetQuestsFromCategory(category).ToDictionary(quest => quest.questId);

    [PublicAPI]
    public Quest[] GetQuestsFromZone(eQuestCategory category, int zoneId) =>
        [.. GetQuestsFromCategory(category).Where(quest => quest.questData.areaData?.zoneId == zoneId).OrderBy(quest => quest.questId)];

    [PublicAPI]
    public Quest[] GetQuestsFromZoneArea(eQuestCategory category, int zoneId, int areaId, bool completed) => Array.FindAll(GetQuestsFromCategory(category),
        quest => quest.questData.areaData is { } area && area.zoneId == zoneId && area.areaId == areaId && quest.IsCompleteCondition() == completed);

    [PublicAPI]
    public void AddQuestsFromCategory(eQuestCategory category, List<Quest> destination, Predicate<Quest>? filter)
    {
        foreach (var quest in Candidates(category))
            TryAddQuestFromCategory(quest, category, destination, filter);
    }

    /// <summary>Appends a category's completed or uncompleted quests, as <paramref name="isCompleted"/> says. Skips quests whose reward was claimed.</summary>
    public void AddQuestsFromCategory(eQuestCategory category, bool isCompleted, List<Quest> destination, Predicate<Quest>? filter)
    {
        foreach (var quest in Candidates(category))
            TryAddQuestFromCategory(quest, category, isCompleted, destination, filter);
    }

    public void TryAddQuestFromCategory(Quest quest, eQuestCategory category, List<Quest> destination, Predicate<Quest>? filter)
    {
        if (quest.GetQuestCategory() == category && filter?.Invoke(quest) != false)
            destination.Add(quest);
    }

    public void TryAddQuestFromCategory(Quest quest, eQuestCategory category, bool isCompleted, List<Quest> destination, Predicate<Quest>? filter)
    {
        if (quest.IsCompletedQuest() == isCompleted && !quest.IsGetReward())
            TryAddQuestFromCategory(quest, category, destination, filter);
    }

    [PublicAPI]
    public bool IsDailyQuest(int questId, out QuestData? row)
    {
        row = questId == QuestData.NullQuestID ? null : GetQuestData(questId);
        return row?.questCategory == eQuestCategory.Daily;
    }

    public void EachFrame() => UpdateCheckHuntOrCollectQuestUpdate();

    protected override void OnWake()
    {
        base.OnWake();
        InitQuestEvent();
        InitQuestTrigger();
    }

    static int CompareFunc(Quest first, Quest second) => first.questId - second.questId;

    void Recategorize() => CategorizeQuest(GetQuests());

    /// <summary>Returns a category's quests, or all quests if the category has no cache.</summary>
    IEnumerable<Quest> Candidates(eQuestCategory category) => _categoriedQuestList.TryGetValue(category, out var list) ? list : _questList.Values;
}
