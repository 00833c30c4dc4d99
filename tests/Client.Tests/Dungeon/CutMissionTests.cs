/*
 * Checks that a dungeon's mission stays right on the client when the connection breaks. Foes are
 * slain directly on the server, while the client is muted, cut off, in the lobby or started anew,
 * and Steps then shows which mission steps the client believes to be open. Entering dungeons and
 * losing the line come from DungeonGame. The last test also checks that the mission's experience
 * is paid once.
 */
using LocalServer;
using Showcase;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>A dungeon's mission, when foes fall while its hero's line is cut.</summary>
public sealed class CutMissionTests : DungeonGame
{
    const int AshWolf = 1042, King = 1038, WolvesOfTheLair = 50031, OrcsOfTheLair = 50032, KingOfTheCrypt = 50023;

    static IEnumerable<int> Steps => QuestManager.Instance.GetQuestsFromCategory(eQuestCategory.Instance).Select(static step => step.questId);

    /// <summary>Nobody comes after the lair's foes.</summary>
    [Fact]
    public void Foes_of_which_the_client_did_not_hear_count_for_the_mission()
    {
        EnterVillage(60);
        GoInto(Kind.Lair);
        Assert.Equal([WolvesOfTheLair], Steps);
        // The step needs five wolves. Two deaths are heard and one is not, so the count must be 3
        // after the reconnection. The fourth is heard and the fifth is not, which must lead on to
        // the orcs.
        SlayWolves(2);
        Pipe.IsMute = true;
        SlayWolves(1);
        // The pipe must carry messages again before the cut, or the client could not hear the
        // server when it reconnects.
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
        // The hero went to the lobby dead, so the server spawns him where he lies with the revive
        // type before the last three wolves fall.
        Stage.Run(() => Stage.Server.Travel.To(Player, Place.Of(Player.Actor), eSpawnType.ReviveScrollSpawn));
        SlayWolves(3);
        Assert.Equal([OrcsOfTheLair], Steps);
    }

    /// <summary>The foes that have fallen do not come again.</summary>
    [Fact]
    public void Who_has_to_start_the_game_anew_goes_on_with_the_mission()
    {
        EnterVillage(60);
        var lair = GoInto(Kind.Lair);
        SlayWolves(2);
        StartClientAnew();
        AwaitZone(lair);
        SlayWolves(3);
        Assert.Equal([OrcsOfTheLair], Steps);
    }

    /// <summary>The tower goes on after its mission.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_mission_that_is_done_does_not_begin_anew_for_who_comes_back_through_the_lobby(bool startsAnew)
    {
        EnterVillage(60);
        var tower = GoInto(Kind.Tower);
        Assert.NotEmpty(Steps);
        // The condition also does the work: at each poll it slays one living monster, until the
        // client has no step left.
        Await(() =>
        {
            if (Player.Zone.Actors.Find(static actor => actor is { Player: null, IsDead: false } && actor.Ai.IsMonster()) is { } foe)
                Stage.Run(() => Stage.Server.Fight.Slay(foe, Player.Actor));
            return !Steps.Any();
        });
        if (startsAnew)
        {
            StartClientAnew();
        }
        else
        {
            FallAndLoseTheLine();
            Click("btn_start");
        }
        AwaitZone(tower);
        Assert.Empty(Steps);
    }

    /// <summary>
    /// The states differ in when the king falls: after the cut, just before it while the client
    /// hears nothing, during the return to the zone, or before a completely new login.
    /// </summary>
    [Theory]
    [InlineData("cut off")]
    [InlineData("not noticed")]
    [InlineData("loading")]
    [InlineData("signed in anew")]
    public void Whoever_is_cut_off_as_the_king_of_the_crypt_falls_is_paid_once_for_the_mission(string state)
    {
        EnterVillage(60);
        GoInto(Kind.Party);
        Play(Stage.Defeat());
        Play(Stage.Defeat());
        Await(() => Steps.SequenceEqual([KingOfTheCrypt]) && Player.Zone.Actors.Exists(static actor => actor.Record.characterId == King));
        var (id, name, before) = (Player.Id, Player.Name, Player.Character.Info.exp);
        // The mate strikes the king down, so the victory does not depend on the hero being
        // connected.
        var (king, mate) = (Player.Zone.Actors.Single(static actor => actor.Record.characterId == King), Stage.Resident("Mate").Player.Actor);
        Pipe.IsMute = state == "not noticed";
        if (state == "not noticed")
            Slay();
        Stage.CutConnection();
        Pipe.IsMute = false;
        // The box shows that the client has noticed the cut, so a king slain from here on falls
        // while the hero is away.
        Until(() => IsBoxShown);
        if (state is "cut off" or "signed in anew")
            Slay();
        if (state == "signed in anew")
        {
            LogInAnew(new Hero { Name = name, ZoneId = 0 });
        }
        else
        {
            Click("btn_ok2");
            if (state == "loading")
            {
                // Catches the moment when the server has the player in the zone again but his
                // actor has not spawned yet.
                Until(() => Stage.Server.FindPlayer(id) is { IsInZone: true, Actor.IsSpawned: false });
                Slay();
                Await(() => Sees(Text("UIInstantParty_ClearTitle")));
                Assert.Empty(Steps);
            }
        }
        Await(() => IsIn(Village), 60);
        // Part of the reward may wait in letters, so they are emptied before the experience is
        // compared. Without letters there is nothing to send.
        if (Player.Character.Letters is [_, ..] letters)
            Send(new CS_MailRecvItems { idList = [.. letters.Select(static letter => (long)letter.Id)] });
        Pass(1);
        // A second payment would give 60,000, and a lost one 0. The client must also show the
        // server's total.
        Assert.Equal((30_000, Player.Character.Info.exp), (Player.Character.Info.exp - before, Me.GetCharacterAi().exp));

        void Slay()
        {
            Stage.Run(() => Stage.Server.Fight.Slay(king, mate));
            Pass(0.3f);
        }
    }

    void SlayWolves(int count)
    {
        // Takes living wolves, so repeated calls add up. With fewer left than asked for, it slays
        // those that remain.
        Stage.Run(() => Player.Zone.Actors.FindAll(static actor => actor is { IsDead: false, Record.characterId: AshWolf }).Take(count).ToList()
            .ForEach(wolf => Stage.Server.Fight.Slay(wolf, Player.Actor)));
        Pass(0.3f);
    }
}
