using VYRShareLib;

namespace LocalServer;

/// <summary>Whom a quest asks for by himself: a chief of the fields who was beaten before the quest began comes back at once, and a dungeon's lord counts as beaten.</summary>
static class QuestPrey
{
    const double WaitSeconds = 5;

    internal static void Register(GameServer server) => server.World.Spawned += CallBack;

    internal static void CallBack(Player player)
    {
        if (!player.IsAround) return;
        foreach (var quest in player.Character.Quests.Where(static quest => quest.questData is { completeValue: 1 } && quest.progressCount == 0))
        {
            foreach (var den in player.Zone.Spawners.Where(den => den.Row.spawnTargetKey is [var only] && only == PreyOf(quest.questData))) den.Hurry(WaitSeconds);
        }
    }

    /// <summary>
    /// The lord of a dungeon waits for whoever comes, and each way to him is paid for: a victory from before the story or the awakening asks for it
    /// counts as one after that would.
    /// </summary>
    internal static void CountVictory(Player player, Quest quest)
    {
        if (quest is { questData: { questType: eQuestType.Hunt, completeValue: 1, areaData: { } area } row } && row is IGroupQuestData && !quest.IsCompletedQuest()
            && ServerTables.All.GetZoneSettingData(area.zoneId)!.IsInstanceDungeon() && CollectionBook.HasDefeated(player, row.completeId))
            quest.ForceCompleted();
    }

    /// <summary>Who has to fall, for himself or for what he carries; 0 for nobody.</summary>
    static int PreyOf(QuestData row) => row.questType switch
    {
        eQuestType.Hunt => row.completeId,
        eQuestType.GetQuestItem => row.dropCompleteId,
        _ => 0,
    };
}
