using VYRShareLib;

namespace VYRClient;

/// <summary>The player's quests.</summary>
public partial class QuestManager : SingletonComponentDontDestroy<QuestManager>
{
    readonly List<Quest> _quests = [];

    /// <summary>Waits for the end of a teleport to a quest.</summary>
    public Action? _reservedActionAfterQuestTeleport;

    public void OnShardEnchant(bool isSuccess, eShardType shardType, int enchantNum) { } // TODO(Quest)

    /// <summary>Takes these quests in place of all others.</summary>
    public void RefreshList(IEnumerable<Quest> quests)
    {
        _quests.Clear();
        _quests.AddRange(quests);
    }

    public void OnQuestTrigger(Action<ZoneCharacterControl> action) { } // TODO(Quest)
    public void OnQuestTrigger(Action<ZoneCharacterControl, int> action, int value) { } // TODO(Quest)

    public void OnZoneLoadingFinish() { } // TODO(Quest)
    public void OnZoneMySpawn(int delayTick) { } // TODO(Quest)
    public void OnTimeLimitZoneProcessTime(int timeGroupId, float processTime, bool isCompleted) { } // TODO(Quest)
    public bool IsHuntOrCollectQuestTarget(QuestData questData, ZoneCharacterControl zcc) => false; // TODO(Quest)

    public Quest? GetQuest(int questId) => null; // TODO(Quest)
    public Quest? FindProgressingOrRewardStepZoneQuest() => null; // TODO(Quest)
    public List<ZoneQuestData> FindWantedZoneQuestDatasForShowing(int npcCharId) => []; // TODO(Quest)
    public void ReserveQuestComplete(CS_QuestComplete request) { } // TODO(Quest)

    public void LevelUpQuestScribe(short before, short now) { } // TODO(Quest)
    public void UpdateArea() { } // TODO(Quest)
    public void OnShowRestartUI() { } // TODO(Quest)
}
