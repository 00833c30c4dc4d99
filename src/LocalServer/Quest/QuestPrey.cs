using VYRShareLib;

namespace LocalServer;

/// <summary>Whom a quest asks for by himself is there: a chief who was beaten before the quest began does not keep the hero waiting.</summary>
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

    /// <summary>Who has to fall, for himself or for what he carries; 0 for nobody.</summary>
    static int PreyOf(QuestData row) => row.questType switch
    {
        eQuestType.Hunt => row.completeId,
        eQuestType.GetQuestItem => row.dropCompleteId,
        _ => 0,
    };
}
