using System.Collections;
using VYRShareLib;

namespace VYRClient;

// Quests that the client creates without a message from the server: the steps of an instance, such as a dungeon, and wanted quests that the player can accept.
public partial class QuestManager
{
    /// <summary>Rows of the steps for this zone and the player's team, by id.</summary>
    readonly Dictionary<int, InstanceQuestData> instanceQuests = [];
    /// <summary>Ids of the steps completed during this visit.</summary>
    readonly List<int> completeQuestIds = [];
    /// <summary>Whether the steps of an instance stay when the player's character is removed. True after a lost connection, until the character is created again.</summary>
    bool _keepsInstanceQuests;

    public void CompleteInstanceQuest(Quest quest) => StartCoroutine(CoCompleteInstanceQuest(quest));

    /// <summary>Returns one row for each chain of quests on a board: the step that the player has, or else the first.</summary>
    public List<ZoneQuestData> FindWantedZoneQuestDatasForShowing(int npcCharId)
    {
        var held = GetQuestsFromCategory(eQuestCategory.Zone).Select(quest => (ZoneQuestData)quest.questData)
            .GroupBy(row => row.defaultId).ToDictionary(line => line.Key, line => line.Max(row => row.step));
        return
        [
            .. (DataManager.Instance.loaderQuestZone.zoneDataObject ?? [])
                .Where(row => row is { questCategory: eQuestCategory.Zone, isHide: false } && row.acceptNpc == npcCharId)
                // If the player has no step of a chain, all its rows pass, and DistinctBy takes the first.
                .Where(row => held.GetValueOrDefault(row.defaultId, row.step) == row.step)
                .DistinctBy(row => row.defaultId),
        ];
    }

    /// <summary>Creates a step of a wanted quest, which its board offers until the player accepts it.</summary>
    public void CreateNextNotRunningZoneQuest(int questId)
    {
        CreateQuest(questId, quest => quest.state = (sbyte)eQuestRunState.NotRunning);
        Recategorize();
    }

    /// <summary>Returns the quest that the player has accepted at a board of wanted quests: it is in progress, or waits for its reward. Null if there is none.</summary>
    public Quest? FindProgressingOrRewardStepZoneQuest() => _questList.Values.FirstOrDefault(quest => quest.questData.questCategory == eQuestCategory.Zone && quest.IsRunning());

    /// <summary>Creates the first quest steps of an instance, unless the player is back in it after a lost connection, or the server has sent the current ones.</summary>
    void ResetInstanceQuest()
    {
        var isBackInInstance = _keepsInstanceQuests && instanceQuests.Count > 0 && instanceQuests.Values.All(IsOfThisVisit);
        _keepsInstanceQuests = false;
        if (isBackInInstance)
            return;
        RemoveInstanceQuest();
        foreach (var row in DataManager.Instance.loaderQuest.GetInstanceQuestDatas().Where(IsOfThisVisit))
            instanceQuests.Add(row.questId, row);
        // Creates the default steps unless the server has sent the current ones, as it does after a restart of the game.
        if (!instanceQuests.Keys.Any(_questList.ContainsKey))
        {
            foreach (var row in instanceQuests.Values.Where(row => row.IsDefault))
                CreateQuest(row.questId);
        }
        Recategorize();
    }

    /// <summary>Whether a step belongs to this zone and the player's team. The row's value1 is the zone, and its value2 the team, which is 0 for both teams of a siege.</summary>
    bool IsOfThisVisit(InstanceQuestData row) => row.value1 == currentZoneId && row.instanceType switch
    {
        eInstanceQuestType.Union => row.value2 == AllianceManager.instance.teamNumber,
        eInstanceQuestType.Siege => row.value2 == 0 || row.value2 == AllianceManager.instance.teamNumber,
        eInstanceQuestType.Dungeon => true,
        _ => false,
    };

    void RemoveInstanceQuest()
    {
        RemoveQuests([.. instanceQuests.Keys]);
        completeQuestIds.Clear();
        instanceQuests.Clear();
    }

    IEnumerator CoCompleteInstanceQuest(Quest quest)
    {
        // A quest that was completed without any progress does not lead to the next step.
        if (quest.progressCount == 0 || quest.questData is not InstanceQuestData)
            yield break;
        yield return null;
        // The quest may have been removed meanwhile, because the player has left the instance.
        if (GetQuest(quest.questId) == quest)
            NextInstanceQuest(quest);
    }

    void NextInstanceQuest(Quest quest)
    {
        if (completeQuestIds.Contains(quest.questId))
            return;
        RemoveQuest(quest.questId);
        completeQuestIds.Add(quest.questId);
        foreach (var next in ((InstanceQuestData)quest.questData).StepsAfter(completeQuestIds, instanceQuests.GetValueOrDefault))
            CreateQuest(next);
        Recategorize();
        WidgetHudQuest.UpdateUI(newQuestIds: null);
    }
}
