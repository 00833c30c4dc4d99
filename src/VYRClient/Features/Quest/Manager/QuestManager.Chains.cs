using Engine;
using VYRShareLib;

namespace VYRClient;

// Finds quests by chain and category, and manages the player's favourites.
public partial class QuestManager
{
    const int Unlimited = -1;

    static readonly Dictionary<eQuestCategory, Color> QuestCategoryColorDic = new(new QuestCategoryComparer())
    {
        [eQuestCategory.Epic] = UIAssist.HexToColor("#7CA911FF"),
        [eQuestCategory.Zone] = UIAssist.HexToColor("#D0920CFF"),
        [eQuestCategory.Daily] = UIAssist.HexToColor("#AA0000FF"),
        [eQuestCategory.Instance] = UIAssist.HexToColor("#B1429DFF"),
        [eQuestCategory.Event] = UIAssist.HexToColor("#7CA911FF"),
        [eQuestCategory.Achievement] = UIAssist.HexToColor("#AAFF00FF"),
        [eQuestCategory.ZoneGuide] = UIAssist.HexToColor("#D0920CFF"),
    };

    /// <summary>Ids of the favourites, the oldest first.</summary>
    readonly List<int> favoriteQuestIds = [];
    /// <summary>Id of the quest that was last removed from the favourites.</summary>
    int unCheck;

    /// <summary>Maximum number of favourites; -1 for no limit.</summary>
    public int shortCutQuestCount = Unlimited;

    public int TotalChangeCount { get; set { field = value; RefreshDailySummary(); } }
    public int CompleteCount { get; set { field = value; RefreshDailySummary(); } }

    /// <summary>Returns the last quest that is not completed. If all are completed, returns the last one.</summary>
    public Quest? GetSourceQuestForLastQuest(Quest[] quests) => quests.LastOrDefault(quest => !quest.IsCompletedQuest()) ?? quests.LastOrDefault();

    public Quest? GetSourceQuestForLastEpicQuest() => GetSourceQuestForLastQuest(GetQuestsFromCategory(eQuestCategory.Epic));
    public Quest? GetSourceQuestForLastEventQuest() => GetSourceQuestForLastQuest(GetQuestsFromCategory(eQuestCategory.Event));
    public EpicQuestData? GetLastCompletedEpicQuestData() => GetLastCompletedEpicQuestData(GetSourceQuestForLastEpicQuest());
    public EpicQuestData? GetLastCompletedEpicQuestData(Quest? source) => GetLastCompletedQuestData(source, eQuestCategory.Epic) as EpicQuestData;
    [PublicAPI] public EpicQuestData? GetPreviousEpicQuestData(QuestData row) => GetPreviousQuestData(row, eQuestCategory.Epic) as EpicQuestData;

    /// <summary>Returns the last completed step of a category in a quest chain, or null.</summary>
    /// <param name="source">the character's current step; if completed but of another category, the method returns null</param>
    public QuestData? GetLastCompletedQuestData(Quest? source, eQuestCategory category)
    {
        if (source is null)
            return null;
        if (!source.IsCompletedQuest())
            return GetPreviousQuestData(source.questData, category);
        return source.GetQuestCategory() == category ? source.questData : null;
    }

    /// <summary>Returns the nearest earlier row of a category in the quest chain, or null.</summary>
    public QuestData? GetPreviousQuestData(QuestData row, eQuestCategory category)
    {
        // Prevents an endless loop in a circular chain.
        HashSet<QuestData> met = [row];
        while (GetQuestData(row.prevQuestId) is { } earlier && met.Add(earlier))
        {
            if (earlier.questCategory == category)
                return earlier;
            row = earlier;
        }
        return null;
    }

    /// <summary>Whether a quest is completed. Compares ids for Epic quests, because the character keeps only the current Epic quest.</summary>
    public bool IsCompleteQuest(int questId) => GetQuestData(questId)?.questCategory == eQuestCategory.Epic
        ? GetLastCompletedEpicQuestData()?.questId >= questId
        : GetQuest(questId)?.IsCompletedQuest() == true;

    /// <summary>Adds or removes a favourite. If the list is full, adding one removes the oldest.</summary>
    /// <returns>Id of the last removed favourite, even if an earlier call removed it.</returns>
    public int SetFavoritesQuest(int questId, bool check)
    {
        if (!check)
        {
            // Removes all entries of the quest, which may have been added twice.
            if (favoriteQuestIds.RemoveAll(id => id == questId) > 0)
                unCheck = questId;
            return unCheck;
        }
        if (shortCutQuestCount != Unlimited && favoriteQuestIds.Count >= Math.Max(1, shortCutQuestCount))
        {
            unCheck = favoriteQuestIds[0];
            favoriteQuestIds.RemoveAt(0);
        }
        favoriteQuestIds.Add(questId);
        return unCheck;
    }

    [PublicAPI] public bool IsFavoritesQuest(int questId) => favoriteQuestIds.Contains(questId);

    public static Color GetQuestCategoryColor(eQuestCategory category) => QuestCategoryColorDic.GetValueOrDefault(category, Color.White);

    public static string? GetQuestCategoryText(eQuestCategory category) => category switch
    {
        eQuestCategory.Epic => Localization.Get("UIQuestEpic"),
        eQuestCategory.Zone or eQuestCategory.ZoneGuide => Localization.Get("UIQuestZone"),
        eQuestCategory.Daily => Localization.Get("UIQuestDaily"),
        eQuestCategory.Instance => Localization.Get("UIQuestInstance"),
        // Shows event quests as "awakening quests", as the game's other texts do.
        eQuestCategory.Event => Localization.Get("UIQuestAwaken"),
        _ => "ETC",
    };

    static void RefreshDailySummary()
    {
        if (UIManager.Find<WindowQuest>() is { } journal)
            journal.GetTabView<WindowQuest.WindowQuest_DailyQuestTabView>()?.UpdateTotalQuestCompleteInfo();
    }
}
