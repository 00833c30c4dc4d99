using System.Collections;
using VYRShareLib;

namespace VYRClient;

// Quests of instances, such as dungeons, and wanted quests from notice boards.
public partial class QuestManager
{
    /// <summary>Table rows of the quests for this dungeon or battle and the player's team, by quest id.</summary>
    readonly Dictionary<int, InstanceQuestData> instanceQuests = [];
    /// <summary>Ids of the instance quests that were completed since the player entered the zone.</summary>
    readonly List<int> completeQuestIds = [];
    /// <summary>Whether instance quests are kept, from a reconnect until the character has spawned again.</summary>
    bool _keepsInstanceQuests;

    public void CompleteInstanceQuest(Quest quest) => StartCoroutine(CoCompleteInstanceQuest(quest));

    /// <summary>Returns the current or first step of each wanted quest chain.</summary>
    /// <param name="npcCharId">character id of the notice board</param>
    public List<ZoneQuestData> FindWantedZoneQuestDatasForShowing(int npcCharId)
    {
        var held = GetQuestsFromCategory(eQuestCategory.Zone).Select(quest => (ZoneQuestData)quest.questData)
            .GroupBy(row => row.defaultId).ToDictionary(line => line.Key, line => line.Max(row => row.step));
        return
        [
            .. (DataManager.Instance.loaderQuestZone.zoneDataObject ?? [])
                .Where(row => row is { questCategory: eQuestCategory.Zone, isHide: false } && row.acceptNpc == npcCharId)
                // Keeps only the current step of a quest chain. Without a current step, DistinctBy selects the first step.
                .Where(row => held.GetValueOrDefault(row.defaultId, row.step) == row.step)
                .DistinctBy(row => row.defaultId),
        ];
    }

    /// <summary>Creates a quest that the player has not accepted yet.</summary>
    public void CreateNextNotRunningZoneQuest(int questId)
    {
        CreateQuest(questId, quest => quest.state = (sbyte)eQuestRunState.NotRunning);
        Recategorize();
    }

    /// <summary>Returns the wanted quest that the player has accepted, or null.</summary>
    public Quest? FindProgressingOrRewardStepZoneQuest() =>
        _questList.Values.FirstOrDefault(quest => quest.questData.questCategory == eQuestCategory.Zone && quest.IsRunning());

    /// <summary>Removes the previous instance's quests. Creates this instance's first quests, unless the player already has some.</summary>
    void ResetInstanceQuest()
    {
        var isBackInInstance = _keepsInstanceQuests && instanceQuests.Count > 0 && instanceQuests.Values.All(IsOfThisVisit);
        _keepsInstanceQuests = false;
        if (isBackInInstance)
            return;
        RemoveInstanceQuest();
        foreach (var row in DataManager.Instance.loaderQuest.GetInstanceQuestDatas().Where(IsOfThisVisit))
            instanceQuests.Add(row.questId, row);
        // Creates the first quests only if the server has not already sent the current quests.
        if (!instanceQuests.Keys.Any(_questList.ContainsKey))
        {
            foreach (var row in instanceQuests.Values.Where(row => row.IsDefault))
                CreateQuest(row.questId);
        }
        Recategorize();
    }

    /// <summary>Whether a quest is for this zone and the player's team.</summary>
    bool IsOfThisVisit(InstanceQuestData row) => row.value1 == currentZoneId && row.instanceType switch
    {
        eInstanceQuestType.Union => row.value2 == AllianceManager.instance.teamNumber,
        // Team 0 means all teams.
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
        // Only an instance quest with progress starts the next quest.
        if (quest.progressCount == 0 || quest.questData is not InstanceQuestData)
            yield break;
        yield return null;
        // Skips the quest if it was removed during the last frame, for example when the player left the instance.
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
