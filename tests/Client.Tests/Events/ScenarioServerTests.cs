/*
 * Tests how the server answers requests that graphs send for their server tasks, using a scripted
 * client instead of the real game. Enter puts a player into a zone, Sync names a graph and a task
 * id and returns the reply, and Around counts characters in the zone where the player is at that
 * moment. World holds the graphs and zone boards read from the content, from which the gate test
 * takes the areas. Quest graphs need Scenarios.Allow before their tasks are accepted, while gates
 * and bosses are asked directly.
 */
using System.Numerics;
using Engine;
using GraphBuilder;
using LocalServer;
using VYRDataLib;
using VYRShareLib;

namespace ClientTests;

public sealed class ScenarioServerTests : ServerTest
{
    const string Ambush = "Quests/Ambush";

    static readonly ScenarioSources World = new(LooseContent.Find()!);

    /// <summary>
    /// Without an owner, both owner fields are sent as 0.
    /// </summary>
    static SC_SyncEvent Sync(ScriptedClient client, string graph, int id, Actor? owner = null) =>
        client.Ask<SC_SyncEvent>(new CS_SyncEvent { eventName = graph, eventId = id, ownerId = owner?.Ai.charId ?? 0, ownerZid = owner?.Id ?? 0 });

    /// <summary>
    /// Looks up the player's zone when the result is enumerated, so the same call counts in the
    /// village or in a layer depending on where the player is.
    /// </summary>
    static IEnumerable<Actor> Around(ScriptedClient client, int characterId) =>
        client.Player.Zone.Actors.Where(actor => actor.IsSpawned && actor.Ai.charId == characterId);

    static Func<Vector3, bool> AreaOf(Graph gate)
    {
        // A gate must have exactly one parameter bound outside the Zone board, or Single throws.
        // Its name has the form board/variable: Town/Well would be the variable Well on the board
        // Town.
        var name = gate.BoundParameters.Single(bound => bound.Parameter.GlobalBoardName != "Zone").Parameter.Name.Split('/');
        var area = World.Boards[name[0]].Find(name[1])!.BoxedValue;
        if (area is SyncCircle circle)
            return place => place.Distance2D(circle.center) <= circle.length;
        // The rectangle lies on the ground, so its second coordinate and its depth are measured
        // along world Z, which the test below passes as the Y of a Vector2.
        var (x, z, width, depth) = ((SyncRect)area!).rect;
        var rect = new Rect(x, z, width, depth);
        return place => rect.Contains(new Vector2(place.X, place.Z));
    }

    ScriptedClient Enter(int zone, float x, float z, short level = 1)
    {
        var client = EnterZone("Alice", new Place(zone, new Vector3(x, 0, z)), prepare: character => character.Info.level = level);
        Pass(1);
        return client;
    }

    /// <summary>
    /// The spawner is the arrival place beside the gate, and the level is one with which the gate
    /// lets the player pass.
    /// </summary>
    [Theory]
    [InlineData(1, 2, "StarhollowEast", 1, 2)]
    [InlineData(1, 3, "StarhollowWest", 1, 9)]
    [InlineData(9, 1, "HillFoot", 1, 1)]
    [InlineData(2, 1, "DewmeadowWest", 1, 1)]
    [InlineData(2, 2, "DewmeadowEast", 10, 3)]
    [InlineData(3, 1, "ShadewoodWest", 10, 2)]
    [InlineData(3, 3, "ShadewoodTombs", 20, 4)]
    [InlineData(3, 4, "ShadewoodRobbers", 20, 15)]
    [InlineData(15, 1, "RobbersExit", 20, 3)]
    [InlineData(4, 1, "TombsExit", 20, 3)]
    public void Every_gate_can_be_reached_and_players_arrive_outside_of_its_area(int zone, int spawner, string gate, short level, int leadsTo)
    {
        var arrival = Place.AtSpawner(zone, spawner);
        var client = Enter(zone, arrival.Position.X, arrival.Position.Z, level);
        var isInGate = AreaOf(World.Graphs.Single(graph => graph.Name == "Gates/" + gate));
        // Samples the 61 by 61 whole steps from -30 to 30 around the arrival place and keeps those
        // inside the gate.
        var inGate = (from x in Enumerable.Range(-30, 61) from z in Enumerable.Range(-30, 61) select arrival.Position + new Vector3(x, 0, z)).Where(isInGate).ToList();
        // Players may land anywhere within the scatter, so the gate must lie more than one unit
        // beyond it. Otherwise an arriving player could be sent straight back.
        Assert.DoesNotContain(inGate, place => place.Distance2D(arrival.Position) <= arrival.Scatter + 1);
        // This also fails when the grid has found no place in the gate, in which case the check
        // above would pass without meaning.
        Servers.Run(() => Assert.Contains(inGate, place => client.Player.Zone.Ground.WayLength(arrival.Position, place, 0.1f) is not null));

        var reply = Sync(client, "Gates/" + gate, 1);
        Assert.Equal((eCommonResult.Success, eSyncTaskType.ZoneTo), (reply.result, reply.syncTaskType));
        // The reply alone must not move the player; the client changes the zone itself in the next
        // step.
        Assert.Empty(client.Received.OfType<SC_ZoneForceChange>());
        Assert.Equal(leadsTo, client.ChangeZone().zoneId);
    }

    /// <summary>
    /// The rows cover an unknown graph, an unknown task id, a gate of another zone, a quest graph
    /// that was not allowed, a place far from the gate, level 1 at a gate passed above with level
    /// 10, and a boss who is not wounded.
    /// </summary>
    [Theory]
    [InlineData(1, 178, 100, "Gates/Nowhere", 1, eCommonResult.SyncEventFailedNullTask)]
    [InlineData(1, 178, 100, "Gates/StarhollowEast", 2, eCommonResult.SyncEventFailedNullTask)]
    [InlineData(1, 178, 100, "Gates/DewmeadowWest", 1, eCommonResult.SyncEventFailedNullTask)]
    [InlineData(1, 178, 100, Ambush, 1, eCommonResult.SyncEventFailedNullTask)]
    [InlineData(1, 128, 105, "Gates/StarhollowEast", 1, eCommonResult.SyncEventFailedZoneToTask)]
    [InlineData(2, 386, 200, "Gates/DewmeadowEast", 1, eCommonResult.SyncEventFailedZoneToTask)]
    [InlineData(2, 330, 240, "Bosses/Grizzek", 1, eCommonResult.SyncEventFailedActionEventTask)]
    public void Invalid_CS_SyncEvent_requests_return_their_error(int zone, float x, float z, string graph, int id, eCommonResult refusal)
    {
        var client = Enter(zone, x, z);
        Assert.Equal(refusal, Sync(client, graph, id).result);
        Assert.Null(client.Player.Session!.Destination);
    }

    [Fact]
    public void A_wounded_boss_calls_for_help_once()
    {
        var client = Enter(2, 330, 240);
        var boss = Around(client, 1009).Single();
        var before = Around(client, 1005).Count();
        Servers.Run(() => boss.Ai.SetCurrentHP(boss.Record.maxHP / 3));
        Assert.Equal(eCommonResult.Success, Sync(client, "Bosses/Grizzek", 1).result);
        // The repeated request succeeds as well, but the count below grows by two and not by four.
        Assert.Equal(eCommonResult.Success, Sync(client, "Bosses/Grizzek", 1).result);
        Assert.Equal(before + 2, Around(client, 1005).Count());
    }

    [Fact]
    public void A_field_layer_has_its_own_monsters_and_closes_when_the_player_leaves()
    {
        var client = Enter(1, 150, 70);
        var village = client.Player.Zone;
        // Without this permission the request is answered with SyncEventFailedNullTask, as a row
        // of the test above shows.
        Scenarios.Allow(client.Player, Ambush);
        Sync(client, Ambush, 1);
        Assert.Equal(eSpawnType.Teleport, client.Take<SC_ZoneMySpawn>().spawnType);
        Assert.InRange(client.Actor.Position.Distance2D(new Vector3(148, 0, 62)), 0, 2.1f);

        Assert.Equal(eCommonResult.Success, Sync(client, Ambush, 2).result);
        Assert.Equal(eSpawnType.LayerSpawn, client.Take<SC_ZoneMySpawn>().spawnType);
        Assert.True(client.Take<SC_ZoneLayerSpawn>().isEnter);
        // A move from before the teleport is rejected.
        client.Move(new Vector3(150, 0, 70));
        Assert.Equal(eCommonResult.InvalidMovePath, client.Take<SC_MovePath>().result);
        // Around now looks into the layer, because entering it has changed the player's zone. The
        // layer is kept in a variable to check its removal at the end.
        Assert.Equal(2, Around(client, 1005).Count());
        var layer = client.Player.Zone;
        // The same task is refused while the player is already inside the layer.
        Assert.Equal(eCommonResult.SyncEventFailedLayerEventTask, Sync(client, Ambush, 2).result);

        client.Ask<SC_SyncEventFieldLayerLeave>(new CS_SyncEventFieldLayerLeave());
        Assert.False(client.Take<SC_ZoneLayerSpawn>().isEnter);
        Pass(1);
        Assert.Same(village, client.Player.Zone);
        // The two monsters existed in the layer alone: the village has none of them after the
        // return.
        Assert.Empty(Around(client, 1005));
        Assert.DoesNotContain(layer, Servers.Game.World.Zones);
    }

    [Fact]
    public void A_graph_can_make_an_NPC_walk_but_not_a_player()
    {
        var client = Enter(1, 80, 116);
        Scenarios.Allow(client.Player, "Quests/Starfall");
        // The same task fails for the player's own actor and succeeds for the priestess, so the
        // owner decides the result.
        Assert.Equal(eCommonResult.SyncEventFailedMoveToTask, Sync(client, "Quests/Starfall", 1, client.Actor).result);
        var priestess = Around(client, 2011).Single();
        Assert.Equal(eCommonResult.Success, Sync(client, "Quests/Starfall", 1, priestess).result);
        // Gives the priestess time to walk before her position is compared with the destination.
        Pass(4);
        Assert.InRange(priestess.Position.Distance2D(new Vector3(74.8f, 0, 121.2f)), 0, 0.1f);
    }
}
