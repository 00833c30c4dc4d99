/*
 * Checks the result code that the server gives for quest requests, and that a rejected request
 * changes nothing. Each test enters the village through Enter with chosen quests in the saved
 * hero, sends one request and compares the reply together with the server's own state. The
 * theories list one row for each broken condition, and two of them end with a Success row that
 * proves the setup itself is valid. The two facts at the end cover requests at awkward moments: a
 * teleport during a fight and a reward claimed before the zone is loaded.
 */
using System.Numerics;
using LocalServer;
using VYRShareLib;
using static VYRShareLib.eCommonResult;

namespace ClientTests;

/// <summary>Quest requests of a level 2 hero without gold, who stands at the village's quest board, and the server's results.</summary>
public sealed class QuestErrorTests : ServerTest
{
    const int Elder = 2009, Martha = 2018;

    /// <summary>
    /// Replaces the saved quest list with the held quests, so a row controls which of these the
    /// hero has. Level 2 and 0 gold are what the LowLevelForAddQuest, LimitLevel and NotEnoughMoney
    /// rows rely on; raising either would change their results.
    /// </summary>
    ScriptedClient Enter(params Quest[] held) => EnterZone("Alice", new Place(1, new Vector3(108, 0, 112)), prepare: saved =>
    {
        saved.Info.level = 2;
        saved.Info.gold = 0;
        saved.Quests = [.. held];
    });

    /// <summary>
    /// Turns a character id from the tables into the id of the actor in the hero's current zone,
    /// which the requests need. The NPC must be present there, otherwise the lookup fails with a
    /// null reference.
    /// </summary>
    static int ActorOf(ScriptedClient client, int characterId) => client.Player.Zone.Actors.Find(actor => actor.Record.characterId == characterId)!.Id;

    /// <summary>
    /// Each failing row differs from the Success row in what it needs to show its error: the first
    /// reports 10013 while only 10011 is held, and the second names Martha where the last row
    /// succeeds with Elder.
    /// </summary>
    [Theory]
    [InlineData(10011, 10013, Elder, NotHaveQuest)]
    [InlineData(10011, 10011, Martha, InvalidZoneCharacter)]
    [InlineData(10012, 10012, Elder, TriggerAreaNotHit)]
    [InlineData(10022, 10022, Elder, NotClientProgressQuestType)]
    [InlineData(10191, 10191, Elder, LowLevelForAddQuest)]
    [InlineData(10011, 10011, Elder, Success)]
    public void A_quest_step_can_be_completed_only_under_its_conditions(int held, int reported, int npc, eCommonResult expected)
    {
        var client = Enter(new Quest { questId = held });
        client.Send(new CS_QuestComplete { questId = reported, characterzId = ActorOf(client, npc) });
        Pass(0.1);
        // Compares the completion flag along with the result, so a step that is rejected but still
        // marked as completed fails the test.
        Assert.Equal((expected, expected == Success), (client.Take<SC_QuestComplete>().result, client.Player.FindQuest(held)!.IsCompletedQuest()));
    }

    [Theory]
    [InlineData(0, 0, NotCompleted)]
    [InlineData(2, 1, AlreadyGotReward)]
    public void A_quest_reward_is_rejected_before_completion_and_after_it_was_claimed(byte isCompleted, sbyte state, eCommonResult expected)
    {
        var client = Enter(new Quest { questId = 10303, isCompleted = isCompleted, state = state });
        // The hero starts with 0 gold, so any payment made despite the error shows up here.
        Assert.Equal((expected, 0), (client.Ask<SC_QuestReward>(new CS_QuestReward { questId = 10303 }).result, client.Player.Character.Info.gold));
    }

    /// <summary>
    /// The last column is the state of another wanted quest, 20021, that the hero already has. With
    /// 0 it blocks a new one, with -1 it does not, as the last two rows show for the same quest and
    /// NPC.
    /// </summary>
    [Theory]
    [InlineData(10022, Martha, -1, InvalidQuest)]
    [InlineData(20011, Elder, -1, InvalidZoneCharacter)]
    [InlineData(20031, Martha, -1, InvalidZoneCharacter)]
    [InlineData(20011, Martha, 0, AlreadyGainZoneQuest)]
    [InlineData(20011, Martha, -1, Success)]
    public void A_wanted_quest_can_be_accepted_only_at_its_board_and_one_at_a_time(int questId, int npc, sbyte stateOfAnother, eCommonResult expected)
    {
        var client = Enter(new Quest { questId = 20021, state = stateOfAnother });
        var reply = client.Ask<SC_QuestAdd>(new CS_QuestAdd { questId = questId, characterzId = ActorOf(client, npc) });
        Assert.Equal((expected, expected == Success ? 1 : 0), (reply.result, reply.questList.Count));
    }

    [Theory]
    [InlineData(10011, 10011, NotEnoughMoney)]
    [InlineData(10011, 10022, InvalidTeleportQuest)]
    [InlineData(10302, 10302, InvalidTeleportQuest)] // its goal is in an instance, where quest teleports cannot go
    [InlineData(10122, 10122, LimitLevel)]
    public void Invalid_quest_teleports_return_their_error(int held, int asked, eCommonResult expected) =>
        Assert.Equal(expected, Enter(new Quest { questId = held }).Ask<SC_QuestTeleport>(new CS_QuestTeleport { questId = asked }).result);

    [Fact]
    public void A_quest_teleport_works_during_a_fight()
    {
        var client = Enter(new Quest { questId = 10011 });
        // Enter leaves the hero without gold, and the same teleport is then refused with
        // NotEnoughMoney, so the fare has to be given first.
        client.Player.Character.Info.gold = 1000;
        Servers.Run(() => Fight.DrawWeapon(client.Actor));
        Assert.Equal(Success, client.Ask<SC_QuestTeleport>(new CS_QuestTeleport { questId = 10011 }).result);
    }

    [Fact]
    public void A_quest_reward_claimed_while_the_zone_loads_counts_for_other_quests()
    {
        const int GoldOfTheDay = 30012;
        var lost = Enter(new Quest { questId = 10013, isCompleted = 2 });
        // The connection is cut and the session resumed by hand with the old session key, so that
        // the test decides when each loading message is sent. The reward is claimed right after
        // the reply to the zone request.
        lost.Cut();
        var client = Connect(Servers.Game.Port);
        client.CharacterId = lost.CharacterId;
        client.Ask<SC_LoginFastGameServer>(new CS_LoginFastGameServer { loginId = AccountOf("Alice"), sessionKey = lost.SessionKey });
        client.Ask<SC_ZoneEnter>(new CS_ZoneEnter());
        Assert.Equal(Success, client.Ask<SC_QuestReward>(new CS_QuestReward { questId = 10013 }).result);
        Assert.True(client.Player.Character.Info.gold > 0);
        // The hero began with 0 gold, so the gold now held is the whole reward, and the daily
        // quest must have counted exactly that amount.
        Assert.Equal(client.Player.Character.Info.gold, client.Player.FindQuest(GoldOfTheDay)!.progressCount);
    }
}
