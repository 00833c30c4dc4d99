/*
 * Tests the bots that share the world with real players, from the creation of their characters to
 * where they stand. Each test switches HasBots on before a player enters, because the first entry
 * brings the bots in. Time advances only as Pass is called, and the results are read from the
 * messages that Alice receives or from the server's own objects. Find returns a bot of server
 * group 1 by its name.
 */
using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace ClientTests;

public sealed class BotPlayersTests : ServerTest
{
    [Fact]
    public void Bots_are_created_for_the_first_player_and_kept_after_a_restart()
    {
        Servers.Options.HasBots = true;
        var alice = EnterZone("Alice");
        var aldric = Find("Aldric").Player;
        var seen = alice.Sections.SelectMany(told => told.appearCharList).Single(c => c.name == "Aldric");
        Assert.Equal(24, seen.level);
        Assert.Equal(2111300, seen.weaponMainId);
        Assert.Equal(3021300, seen.equipLookId);
        Assert.Equal(aldric.Id, seen.charGuId);
        Assert.All(BotRoster.Profiles, card =>
        {
            // Checks the whole roster against the real tables: an item may not need a higher level
            // than its bot has, and its class flags must share a bit with those of the bot's
            // class.
            var ownClass = ServerTables.All.GetCharacterStatData(card.CharacterId)!.GetEquipClassType();
            Assert.All(card.Gear.Select(ServerTables.All.GetItemData),
                item => Assert.True(item!.itemLevel <= card.Level && (item.equipClassType & ownClass) != 0, card.Name));
        });

        var far = Find("Liora").Player.Actor;
        // Keeps the position before time passes. After 20 seconds Aldric's moves have reached
        // Alice, while Liora must still stand exactly here.
        var place = Find("Liora").Player.Actor.Position;
        Pass(20);
        Assert.Contains(alice.Sections, told => told.positionDic.ContainsKey(aldric.Actor.Id));
        Assert.Equal(place, far.Position);
        Assert.Equal(eCharacterState.Ride, Find("Garrick").Player.Actor.State);
        // Maren has a saved character but is not in the game. The account lookup finds her in
        // lower case too, and for the same reason a player cannot take the name "aldric".
        Assert.Null(Servers.Game.FindPlayer(1, "Maren"));
        Assert.NotNull(Servers.Accounts.FindCharacter(1, "maren"));
        Assert.Equal(eCommonResult.CharacterNameAlreadyExist,
            EnterLobby("carol", 2).Ask<SC_Character_Create>(new CS_Characrer_Create { characterId = 1, name = "aldric" }).result);

        Restart();
        Servers.Options.HasBots = true;
        // Must be attached before the player enters, since that is when bots would be made. Any
        // bot created a second time fails the test.
        Servers.Game.BotPlayers.Made += _ => Assert.Fail("Made twice");
        EnterZone("Alice");
        Assert.Equal(aldric.Id, Find("Aldric").Player.Id);
    }

    [Fact]
    public void Bots_can_send_requests_receive_replies_and_travel()
    {
        Servers.Options.HasBots = true;
        var alice = EnterZone("Alice", Place.AtSpawner(4));
        var heard = new List<eCommonResult>();
        // A bot has no client that could collect replies, so the test listens for them on
        // BotPlayers.
        Servers.Game.BotPlayers.On<SC_FreeTeleportSave>((_, reply) => heard.Add(reply.result));
        var hana = Find("Hana");
        hana.SendRequest(new CS_FreeTeleportSave { slotmId = 1, teleportName = "Home" });
        // Goes out a second after the first request and names the same slot, so it is answered
        // with AlreadyFreeTeleportmId. Pass(2) leaves time for both.
        hana.SendRequest(new CS_FreeTeleportSave { slotmId = 1, teleportName = "Again" }, afterSeconds: 1);
        Pass(2);
        Assert.Equal([eCommonResult.Success, eCommonResult.AlreadyFreeTeleportmId], heard);

        Servers.Run(() => hana.GoTo(Place.Of(alice.Actor)));
        // Hana arrives while Alice is watching and is therefore told in spawnCharList, unlike the
        // bots in appearCharList that Alice saw on entering.
        var id = alice.Sections.SelectMany(told => told.spawnCharList).Single(c => c.name == "Hana").zId;
        Servers.Run(hana.SignOut);
        Assert.Contains(id, alice.Sections.Last().disappearCharList);
    }

    [Fact]
    public void Standing_bots_keep_a_distance_from_each_other_and_from_walls()
    {
        Servers.Options.HasBots = true;
        var alice = EnterZone("Alice");
        var zone = alice.Actor.Zone;
        for (var second = 0; second < 120; second++)
        {
            Pass(1);
            // Checked once a second for two minutes. Walking players are left out, because they
            // may pass close to others or to walls on their way.
            var standing = zone.Players.Where(player => !player.Actor.IsWalking).Select(player => player.Actor).ToList();
            foreach (var one in standing)
                Assert.DoesNotContain(standing, other => other != one && other.DistanceTo(one) < 1);
            // Alice stands where the test put her, so her own distance to walls says nothing about
            // the bots.
            Assert.All(standing.Where(actor => actor != alice.Actor), actor => Assert.True(RoomOf(actor) > 0.4f, $"{actor.Player!.Name} stands at something solid, {actor.Position}"));
        }
    }

    /// <summary>Returns the distance that an actor can walk in the worst of eight directions, in metres and at most 1.</summary>
    static float RoomOf(Actor actor) => Enumerable.Range(0, 8).Select(turn => MathF.SinCos(turn * MathF.Tau / 8))
        .Min(way => Vector3.Distance(actor.Position.Flat(), actor.Zone.Ground.WalkStraight(actor.Position, actor.Position + new Vector3(way.Sin, 0, way.Cos)).Flat()));

    BotPlayer Find(string name) => Servers.Game.BotPlayers.Find(1, name)!;
}
