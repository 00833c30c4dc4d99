using LocalServer;
using Showcase;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>A dungeon's mission, when foes fall while its hero's line is cut.</summary>
public sealed class CutMissionTests : DungeonGame
{
    const int AshWolf = 1042, WolvesOfTheLair = 50031, OrcsOfTheLair = 50032;

    static IEnumerable<int> Steps => QuestManager.Instance.GetQuestsFromCategory(eQuestCategory.Instance).Select(static step => step.questId);

    /// <summary>Nobody comes after the lair's foes.</summary>
    [Fact]
    public void Foes_of_which_the_client_did_not_hear_count_for_the_mission()
    {
        EnterVillage(60);
        GoInto(Kind.Lair);
        Assert.Equal([WolvesOfTheLair], Steps);
        SlayWolves(2);
        Pipe.IsMute = true;
        SlayWolves(1);
        Pipe.IsMute = false;
        CutLine();
        Pass(1);
        Assert.Equal(3, QuestManager.Instance.GetQuest(WolvesOfTheLair)!.progressCount);
        SlayWolves(1);
        Pipe.IsMute = true;
        SlayWolves(1);
        Pipe.IsMute = false;
        CutLine();
        Pass(1);
        Assert.Equal([OrcsOfTheLair], Steps);
    }

    /// <summary>He can only go on through the lobby, and comes back into the dungeon for which he has paid.</summary>
    [Fact]
    public void Who_is_cut_off_while_he_lies_dead_goes_on_with_the_mission_when_he_is_back()
    {
        EnterVillage(60);
        var lair = GoInto(Kind.Lair);
        SlayWolves(2);
        FallAndLoseTheLine();
        Click("btn_start");
        AwaitZone(lair);
        SlayWolves(3);
        Assert.Equal([OrcsOfTheLair], Steps);
    }

    void SlayWolves(int count)
    {
        Stage.Run(() => Player.Zone.Actors.FindAll(static actor => actor is { IsDead: false, Record.characterId: AshWolf }).Take(count).ToList()
            .ForEach(wolf => Stage.Server.Fight.Slay(wolf, Player.Actor)));
        Pass(0.3f);
    }
}
