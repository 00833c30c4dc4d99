using LocalServer;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Gives the hero a quest without progress. A quest of the story or the awakening replaces the current one.</summary>
    [Step("quest")]
    public void GiveQuest(int questId) => Run(() =>
    {
        var row = ServerTables.All.GetQuestData(questId)!;
        foreach (var held in Player.Character.Quests.FindAll(held => held.questId == questId || (row is IGroupQuestData && held.GetQuestCategory() == row.questCategory)))
            Quests.Remove(Player, held.questId);
        Quests.Add(Player, questId);
    });

    /// <summary>Completes the goal of one of the hero's quests.</summary>
    [Step("finish quest")]
    public void FinishQuest(int questId) => Run(() => Player.FindQuest(questId)!.ForceCompleted());

    /// <summary>Spawns characters with the given id, and lets the hero kill them.</summary>
    [Step("hunt")]
    public void Hunt(int characterId, int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            var prey = Spawn(characterId);
            Run(() => Server.Fight.Slay(prey, Player.Actor));
        }
    }
}
