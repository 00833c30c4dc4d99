/*
 * Tests the objects in a zone that players act on: herbs, chests, doors and activators. A test
 * places players, finds or spawns an object, and sends actions through Act, which returns the
 * server's result. Gathering and holding start with Active and succeed with Complete only after
 * enough time, which Pass lets go by. Side effects are then checked in the messages that the
 * players received.
 */
using System.Numerics;
using LocalServer;
using VYRShareLib;
using static VYRShareLib.eObjectActionType;

namespace ClientTests;

public sealed class FieldObjectTests : ServerTest
{
    /// <summary>
    /// These are characterId values, which name a kind of object. Requests need the Id of the actor
    /// in the zone instead, so Find and SpawnBeside turn one into the other.
    /// </summary>
    const int Herb = 3001, QuestChest = 3003, Door = 3009, Activator = 3010, Box = 3011;

    [Fact]
    public void The_first_player_who_finishes_gathering_gets_the_herb()
    {
        var alice = EnterZone("Alice");
        var bob = EnterZone("Bobby");
        var herb = SpawnBeside(alice, Herb);
        // Brings Bobby to Alice, so that both are near enough to the same herb.
        Servers.Run(() => Servers.Game.Travel.To(bob.Player, Place.Of(alice.Actor)));
        var gathered = new List<string>();
        Servers.Game.PlayerEvents.On(PlayerEventKind.Gathered, playerEvent => gathered.Add($"{playerEvent.Player.Name} {playerEvent.Id}"));

        // Completing is refused as long as the player has not started gathering.
        Assert.Equal(eCommonResult.InValidState, Act(alice, herb, Complete));
        Assert.Equal(eCommonResult.Success, Act(alice, herb, Active));
        Assert.Equal(eCharacterState.Collecting, alice.UpdatesOf(alice.Actor).Single().charState);
        Act(bob, herb, Active);
        Pass(1);
        // One second is too short. The early attempt does not cancel the gathering, since a second
        // more is enough for the same request to succeed.
        Assert.Equal(eCommonResult.EnterWait, Act(alice, herb, Complete));
        Pass(1);
        Assert.Equal(eCommonResult.Success, Act(alice, herb, Complete));
        Assert.Equal(eCharacterState.Alive, alice.UpdatesOf(alice.Actor).Single().charState);
        Assert.NotEmpty(alice.Take<SC_ItemObtain>().gainItems);
        Assert.Equal([herb.Id], alice.Take<SC_SectionEvent>().disappearCharList);
        Pass(0.1f);
        // Bobby was still gathering when the herb vanished. The server must release him by itself,
        // and his late request finds no object.
        Assert.Equal(eCharacterState.Alive, bob.Actor.State);
        Assert.Equal(eCommonResult.InvalidObject, Act(bob, herb, Complete));
        Assert.Equal([$"Alice {Herb}"], gathered);
    }

    [Fact]
    public void Gathering_ends_if_the_player_walks_away_and_a_quest_chest_needs_its_quest()
    {
        var alice = EnterZone("Alice", new Place(1, new Vector3(100, 0, 90)));
        var herb = SpawnBeside(alice, Herb);
        var chest = SpawnBeside(alice, QuestChest);
        Assert.Equal(eCommonResult.NotHaveQuest, Act(alice, chest, Active));
        Act(alice, herb, Active);
        alice.Move(new Vector3(100, 0, 80));
        // Walking away ends the gathering without a request. The Deactive message is the last one,
        // after the reply to Active.
        Assert.Equal((eCharacterState.Alive, Deactive), (alice.Actor.State, alice.Received.OfType<SC_ObjectAction>().Last().actionType));
        // Alice is now about 10 metres from the herb, which is too far to start again.
        Assert.Equal(eCommonResult.NPCUnavailableDistance, Act(alice, herb, Active));
    }

    [Fact]
    public void A_closed_door_rejects_moves_through_it()
    {
        var before = new Vector3(78, 0, 108.5f);
        // The three points lie on one line through the door. One move ends in the doorway at x =
        // 75 and the other passes it to x = 70, and a closed door must stop both.
        var inside = new Vector3(75, 0, 108.5f);
        var behind = new Vector3(70, 0, 108.5f);
        var alice = EnterZone("Alice", new Place(4, before));
        var door = Find(alice, Door);
        Assert.Equal(Open, door.Record.objectActionType);
        Assert.Equal(eCommonResult.Success, Act(alice, door, Close));
        alice.Move(inside);
        Assert.Equal(eCommonResult.InvalidMovePath, alice.Take<SC_MovePath>().result);
        alice.Move(behind);
        Assert.Equal(eCommonResult.InvalidMovePath, alice.Take<SC_MovePath>().result);

        Assert.Equal(eCommonResult.Success, Act(alice, door, Open));
        Assert.Equal(Open, alice.Take<SC_ZoneObjectUpdate>().actionType);
        alice.Move(behind);
        // The server sends SC_MovePath for the refused moves above. An accepted move brings none,
        // so its absence means success.
        Assert.Empty(alice.Received.OfType<SC_MovePath>());
        // A player who enters later has missed the update and must learn the state of the door
        // from the list of characters.
        Assert.Equal(Open, EnterZone("Bobby", new Place(4, before)).Sections.SelectMany(told => told.appearCharList).Single(c => c.zId == door.Id).objectActionType);
    }

    [Fact]
    public void An_activator_held_for_five_seconds_changes_its_alliance_and_opens_its_box()
    {
        var alice = EnterZone("Alice", new Place(4, new Vector3(112, 0, 16)));
        var activator = Find(alice, Activator);
        Act(alice, activator, Active);
        Pass(4);
        // After 4 of the 5 seconds the request must be refused, but the time already held still
        // counts.
        Assert.Equal(eCommonResult.EnterWait, Act(alice, activator, Complete));
        Pass(1);
        Assert.Equal(eCommonResult.Success, Act(alice, activator, Complete));
        // The order matters as well: first the activator changes to alliance 1, then its box
        // opens, which keeps alliance 0.
        Assert.Equal([(activator.Id, Complete, 1), (Find(alice, Box).Id, Open, 0)],
            alice.Received.OfType<SC_ZoneObjectUpdate>().Select(update => (update.zId, update.actionType, (int)update.allianceId)));
    }

    /// <summary>
    /// Single fails the test if the zone has no such object or more than one.
    /// </summary>
    static Actor Find(ScriptedClient client, int characterId) => client.Player.Zone.Actors.Single(actor => actor.Record.characterId == characterId);

    static eCommonResult Act(ScriptedClient client, Actor target, eObjectActionType action) =>
        client.Ask<SC_ObjectAction>(new CS_ObjectAction { objectType = eObjectType.Object, objectId = target.Id, actionType = action }).result;

    Actor SpawnBeside(ScriptedClient client, int characterId)
    {
        Actor? actor = null;
        // Spawns the object one metre from the player inside Servers.Run, as with other direct
        // changes to the game here. The variable carries the actor out of the callback.
        Servers.Run(() => actor = client.Player.Zone.Spawn(characterId, client.Actor.Position + Vector3.UnitX));
        return actor!;
    }
}
