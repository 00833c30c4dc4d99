using LocalServer;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Gives the hero a quest, fresh. A step of the story or the awakening takes the place of the one that is held.</summary>
    [Step("quest")]
    public void GiveQuest(int questId) => Run(() =>
    {
        var row = ServerTables.All.GetQuestData(questId)!;
        foreach (var held in Player.Character.Quests.FindAll(held => held.questId == questId || (row is IGroupQuestData && held.GetQuestCategory() == row.questCategory)))
            Quests.Remove(Player, held.questId);
        Quests.Add(Player, questId);
    });

    /// <summary>Brings a quest that the hero holds to its goal.</summary>
    [Step("finish quest")]
    public void FinishQuest(int questId) => Run(() => Player.FindQuest(questId)!.ForceCompleted());

    /// <summary>The hero kills so many of a row, which appear for it.</summary>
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
