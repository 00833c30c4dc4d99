/*
 * Checks how heroes, NPCs and monsters enter, move, die and leave in a zone, by comparing the
 * messages that scripted clients receive with the server's own actors. A test brings its heroes in
 * with EnterZone, changes the world through a client request or through Servers.Run, and then
 * reads single replies with Take or searches the section events in Sections. Tests that count or
 * chain messages clear Received first, because leftovers from entering would be matched as well.
 * Where time matters, Pass or Servers.Step moves the world on between the change and the check.
 */
using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace ClientTests;

public sealed class WorldTests : ServerTest
{
    static readonly Place Square = new(1, new Vector3(100, 0, 90)), EastGate = new(1, new Vector3(178, 0, 100));

    [Fact]
    public void A_new_hero_spawns_in_the_village_and_receives_the_characters_nearby()
    {
        var alice = EnterZone("Alice");
        // The order of the first four messages is part of the check, not just their presence.
        Assert.Equal([typeof(SC_ZoneEnter), typeof(SC_ZoneMySpawnInfo), typeof(SC_ZoneLoadingFinish), typeof(SC_ZoneMySpawn)],
            alice.Received.Take(4).Select(m => m.GetType()));
        Assert.Equal(eCommonResult.Success, alice.Take<SC_ZoneLoadingFinish>().result);
        var own = alice.Take<SC_ZoneMySpawn>().character;
        Assert.Equal("Alice", own.name);
        Assert.Equal(eCharacterState.Alive, own.characterState);
        Assert.Equal(6f, own.moveSpeed);
        Assert.Equal(own.maxHP, own.currentHP);
        Assert.Equal(own.position, alice.Take<SC_ZoneMySpawnInfo>().myPosition);

        var seen = alice.Take<SC_SectionEvent>().appearCharList;
        Assert.Contains(seen, c => c.characterId == 2001);
        // The 1 is Alice herself. Receiving fewer than all the others shows that the server sends
        // only a part of the zone.
        Assert.True(seen.Count < alice.Player.Zone.Actors.Count - 1);
        // The id 9999 belongs to nobody. It must come back in the failed list without spoiling the
        // answer for the valid id beside it.
        var details = alice.Ask<SC_Zone_CharacterInfo>(new CS_Zone_CharacterInfo { zIdList = [seen[0].zId, 9999] });
        Assert.Equal(seen[0].characterId, Assert.Single(details.CharList).characterId);
        Assert.Equal([9999], details.failedDetailCharList);
    }

    [Fact]
    public void NPCs_of_features_that_the_edition_lacks_do_not_spawn()
    {
        const int merchant = 2001, auctioneer = 2013;
        // This is set before the hero enters, so that it already applies when the zone's actors
        // are read.
        Servers.Options.IsAbsent = static id => id == auctioneer;
        var people = EnterZone("Alice", Square).Player.Zone.Actors.Select(actor => actor.Record.characterId).ToList();
        // The merchant is the control: without this check, a zone with no NPCs at all would pass.
        Assert.Contains(merchant, people);
        Assert.DoesNotContain(auctioneer, people);
    }

    [Fact]
    public void Every_zone_can_be_entered_and_its_monsters_stand_on_the_navmesh()
    {
        var alice = EnterZone("Alice");
        foreach (var zoneId in ServerTables.All.loaderZoneSetting.GetZoneList())
        {
            Travel.SetDestination(alice.Player, Place.AtSpawner(zoneId));
            Assert.Equal(zoneId, alice.ChangeZone().zoneId);
            Pass(1);
            var zone = alice.Player.Zone;
            // NPCs that are neither monsters nor users are left out of the check. The others must
            // have navmesh within 0.2 of their position.
            Assert.All(zone.Actors.Where(actor => actor.Ai.IsMonster() || actor.Ai.IsUser()), actor => Assert.NotNull(zone.Ground.Nearest(actor.Position, 0.2f)));
        }
    }

    [Fact]
    public void Two_players_see_each_other_come_walk_change_and_go()
    {
        var alice = EnterZone("Alice", Square);
        var bob = EnterZone("Bobby", Square);
        var id = bob.Actor.Id;
        // Alice was there first, so Bobby reaches her as a spawn, while Bob is told of Alice as
        // somebody who merely appears.
        Assert.Single(alice.Sections.SelectMany(told => told.spawnCharList), c => c.name == "Bobby");
        Assert.Single(bob.Sections.SelectMany(told => told.appearCharList), c => c.name == "Alice");

        // Bob reports a move in every frame. Alice receives only a few of them, but always the stop.
        alice.Received.Clear();
        // The loop covers half a second in steps of 1/60. Bob moves 0.1 per frame, from z 90 to 90
        // - 30 * 0.1 = 87, and only frame 30 reports a stop.
        for (var frame = 1; frame <= 30; frame++)
        {
            bob.Move(Square.Position - Vector3.UnitZ * 0.1f * frame, frame < 30 ? eMoveType.Move : eMoveType.Stop);
            Servers.Step(1 / 60f);
        }
        var paths = alice.Sections.Where(told => told.positionDic.ContainsKey(id)).Select(told => told.positionDic[id]).ToList();
        Assert.InRange(paths.Count, 4, 7);
        // Path coordinates are in thousandths, so z 87 reads 87_000. The last path must be the
        // stop, or Alice would see Bob end in the wrong place.
        Assert.Equal((eMoveType.Stop, 87_000), (paths[^1].moveType, paths[^1].dest.Z));

        // Both changes happen within one Run, and each client must get them merged into a single
        // update that carries both flags.
        Servers.Run(() =>
        {
            bob.Actor.Ai.SetCurrentHP(7);
            bob.Actor.State = eCharacterState.Battle;
        });
        foreach (var update in new[] { Assert.Single(alice.UpdatesOf(bob.Actor)), Assert.Single(bob.UpdatesOf(bob.Actor)) })
            Assert.Equal((eDirtyFlag.HP | eDirtyFlag.State, 7, eCharacterState.Battle), ((eDirtyFlag)update.dirtyFlag, update.curHP, update.charState));

        alice.Received.Clear();
        // The gate is in the same zone but about 79 units from the square, so Bob leaves Alice's
        // sight without leaving the zone. On his return he is listed as appearing, not as
        // spawning.
        Servers.Run(() => Servers.Game.Travel.To(bob.Player, EastGate));
        Assert.Equal([id], alice.Take<SC_SectionEvent>().disappearCharList);
        Assert.Contains(alice.Actor.Id, bob.Sections.Last().disappearCharList);
        Servers.Run(() => Servers.Game.Travel.To(bob.Player, Square));
        Assert.Equal(id, Assert.Single(alice.Take<SC_SectionEvent>().appearCharList).zId);
        bob.Cut();
        Assert.Equal([id], alice.Take<SC_SectionEvent>().disappearCharList);
    }

    [Fact]
    public void A_move_that_the_client_sent_before_a_teleport_is_rejected()
    {
        var from = new Vector3(100, 0, 80);
        var to = new Vector3(100, 0, 90);
        var alice = EnterZone("Alice", new Place(1, from));
        Servers.Run(() => Servers.Game.Travel.To(alice.Actor.Player!, new Place(1, to)));
        // This move still leads to the place before the teleport, 10 units away. The range of 1
        // below therefore tells a hero who stayed from one who was dragged back.
        alice.Move(from);
        Assert.Equal(eCommonResult.InvalidMovePath, alice.Take<SC_MovePath>().result);
        Assert.InRange(Vector3.Distance(alice.Actor.Position, to), 0, 1);
    }

    [Theory]
    [InlineData(100, 90, 160, 100)] // refused: too far for one move
    [InlineData(14, 100, -5, 100)] // refused: the destination is outside the navmesh
    public void An_impossible_move_puts_the_player_back(float fromX, float fromZ, float x, float z)
    {
        var alice = EnterZone("Alice", new Place(1, new Vector3(fromX, 0, fromZ)));
        // The spot is read from the actor after it entered, because the refusal must send back
        // exactly this value for the client to return to.
        var from = alice.Actor.Spot;
        alice.Move(new Vector3(x, 0, z));
        var refusal = alice.Take<SC_MovePath>();
        Assert.Equal(eCommonResult.InvalidMovePath, refusal.result);
        Assert.Equal(from, refusal.movePath.dest);
    }

    [Fact]
    public void Monsters_walk_around_in_short_moves_and_respawn_after_death()
    {
        var alice = EnterZone("Alice", Place.AtSpawner(2, 201));
        var spawner = alice.Player.Zone.FindSpawner(201)!;
        var monster = spawner.Actors[0];
        var count = spawner.Actors.Count;
        // The walk is followed from the position that Alice was told, so the check covers what a
        // client sees and not the server's own state.
        var at = (Vector3)alice.Sections.SelectMany(told => told.appearCharList).Single(c => c.zId == monster.Id).position;
        Pass(30);
        var paths = alice.Sections.Where(told => told.positionDic.ContainsKey(monster.Id)).Select(told => told.positionDic[monster.Id]).ToList();
        Assert.Contains(paths, path => path.IsStop());
        foreach (var path in paths)
        {
            // Each destination is measured from the previous one, which is why the loop carries it
            // along in at. With a speed of 2, one move may span at most 0.9.
            Assert.InRange(Vector3.Distance(at, (Vector3)path.dest), 0, monster.Record.moveSpeed * 0.45f);
            at = (Vector3)path.dest;
        }

        alice.Received.Clear();
        // Health, the Dead action and the removal belong to one Run, because the assertion below
        // expects all three in the same section event, with one entry each.
        Servers.Run(() =>
        {
            monster.Ai.SetCurrentHP(0);
            monster.Zone.Show(monster, new VYRShareLib.Action { type = eActionType.Dead, zId1 = monster.Id });
            monster.Zone.Remove(monster, hasDied: true);
        });
        var death = alice.Take<SC_SectionEvent>();
        Assert.Equal((monster.Id, monster.Id, monster.Id), (death.battlePackageList.Single().zId1, death.charUpdatePackageList.Single().zId, death.dieCharList.Single()));
        Pass(spawner.Row.npcRespawnTime - 1);
        Assert.Equal(count - 1, spawner.Actors.Count);
        // Together with the first wait this makes npcRespawnTime + npcRespawnTimeGap + 0.1, just
        // past the latest moment for the respawn. The first wait ended 1 before the earliest.
        Pass(spawner.Row.npcRespawnTimeGap + 1.1);
        Assert.Equal(monster.Record.characterId, Assert.Single(alice.Sections.SelectMany(told => told.spawnCharList)).characterId);
    }

    [Fact]
    public void Position_and_health_outlast_a_restart_of_the_servers()
    {
        // Without scatter the hero stands exactly at the spawner.
        var alice = EnterZone("Alice", Place.AtSpawner(2) with { Scatter = 0 });
        var world = alice.Player.Zone.Actors.Where(actor => actor.Player is null).Select(actor => actor.Position).ToList();
        var place = alice.Actor.Position;
        Servers.Run(() => alice.Actor.Ai.SetCurrentHP(9));
        Restart();

        // No place is given here, so zone 2 and health 9 have to come from what the servers saved.
        alice = EnterZone("Alice");
        Assert.Equal((2, 9), (alice.Player.Zone.Id, alice.Actor.Record.currentHP));
        Assert.True(Vector3.Distance(place, alice.Actor.Position) < 0.1f);
        // Compares exact positions in the same order, so the actors without a player must be
        // placed identically after a restart.
        Assert.Equal(world, alice.Player.Zone.Actors.Where(actor => actor.Player is null).Select(actor => actor.Position));
    }
}
