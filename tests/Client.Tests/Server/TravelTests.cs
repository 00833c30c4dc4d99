/*
 * Tests how characters move between and within zones: by teleport, map, scroll, elevator, flight
 * and mount, after death, and across lost connections or server restarts. Travel.To starts a
 * journey on the server, and the client completes a change of zone with ChangeZone or, step by
 * step, with leave, enter and loading requests; many tests stop between these steps. Cut drops a
 * connection, and Reconnect or LoginAgain opens a new one with the old session key. Check runs
 * lists of requests that must be refused, Kill puts an actor into the dead state, and AssertNear
 * compares positions with a tolerance.
 */
using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace ClientTests;

public sealed class TravelTests : ServerTest
{
    /// <summary>
    /// The first five are zone ids. Horse is the item id of a mount, whereas MountId is the mId
    /// that NewHorse gives the equipped item and Ride refers to.
    /// </summary>
    const int Village = 1, Meadow = 2, Forest = 3, Tombs = 4, Crypt = 6, Horse = 1701, MountId = 900;

    [Fact]
    public void A_player_who_goes_from_a_dungeon_to_the_lobby_returns_outside_the_dungeon()
    {
        var alice = EnterZone("Alice");
        var moments = new List<string>();
        // The handlers are attached after Alice has entered, so her first spawn in the village is
        // not recorded.
        Servers.Game.World.Leaving += player => moments.Add($"leaves {player.Zone.Id}");
        Servers.Game.World.Spawned += player => moments.Add($"spawned {player.Zone.Id}");
        Servers.Game.WentOffline += _ => moments.Add("offline");
        Servers.Run(() => Servers.Game.Travel.To(alice.Player, Place.AtSpawner(Tombs), changeType: eZoneChangeType.FreeTeleport));
        Assert.Equal(eZoneChangeType.FreeTeleport, alice.Take<SC_ZoneForceChange>().zoneChangeType);
        Assert.Equal(Tombs, alice.ChangeZone().zoneId);

        // Leaving for the lobby moves the saved place from the dungeon to the forest outside it,
        // and the reply already names that zone.
        Assert.Equal(Forest, alice.Ask<SC_ZoneLeave>(new CS_ZoneLeave { zoneChangeType = eZoneChangeType.GoLobby }).zoneId);
        // The numbers are zone ids: Alice leaves the village (1), spawns in the tombs (4) and
        // leaves them. No spawn follows for the forest, because she goes offline instead.
        Assert.Equal(["leaves 1", "spawned 4", "leaves 4", "offline"], moments);
        Assert.Equal(eCommonResult.Success, alice.Ask<SC_Character_Select>(new CS_Character_Select { charGuId = alice.CharacterId }).result);
        Assert.Equal(Forest, alice.LoadZone().zoneId);
        AssertNear(Place.AtSpawner(Forest, 3).Position, alice);
    }

    [Fact]
    public void A_CS_ZoneLeave_to_the_city_is_no_free_teleport()
    {
        var alice = EnterZone("Alice", Place.AtSpawner(Meadow));
        // Alice has no journey pending, so the change type she sends must not choose a
        // destination: she comes back to the meadow.
        Assert.Equal(Meadow, alice.ChangeZone(eZoneChangeType.GoCity).zoneId);
    }

    /// <summary>A loading client drops the request, which would block other requests to the player until it times out.</summary>
    [Fact]
    public void A_player_who_is_loading_a_zone_gets_no_trade_request()
    {
        var alice = EnterZone("Alice");
        var bob = EnterZone("Bobby");
        // Bob leaves and enters again but does not report that loading has finished. That leaves
        // him in the zone but not yet in the world, which the next assertion confirms before the
        // trade request is tried.
        bob.Ask<SC_ZoneLeave>(new CS_ZoneLeave());
        bob.Ask<SC_ZoneEnter>(new CS_ZoneEnter());
        Assert.True(bob.Player is { IsInZone: true, IsInWorld: false });
        Assert.Equal(eCommonResult.InvalidCharacter, alice.Ask<SC_ItemTrade_Req>(new CS_ItemTrade_Req { charGuId = bob.CharacterId }).result);
    }

    [Fact]
    public void Other_players_see_the_teleport_of_a_player_who_leaves_the_zone()
    {
        var alice = EnterZone("Alice");
        var bob = EnterZone("Bobby");
        // The id is read before the journey, so that the search below looks for the actor Alice
        // saw leaving.
        var leaving = bob.Actor.Id;
        Servers.Run(() => Servers.Game.Travel.To(bob.Player, Place.AtSpawner(Meadow)));
        bob.ChangeZone();
        Pass(0.3);
        Assert.Contains(alice.Sections.SelectMany(told => told.battlePackageList), action => action.type == eActionType.Teleport && action.zId1 == leaving);
    }

    /// <summary>
    /// Bob and Alice each get their own copy of the crypt, then Bob follows Alice into hers. This
    /// allows both endings to be tested: a copy closed by the server with players inside, and a
    /// copy that closes after standing empty.
    /// </summary>
    [Fact]
    public void Each_player_gets_a_separate_dungeon_instance_that_closes_when_it_is_empty()
    {
        var alice = EnterZone("Alice");
        var bob = EnterZone("Bobby", Place.AtSpawner(Crypt));
        var home = alice.Actor.Position;
        // SetDestination sends no request to the client, so the client starts this change of zone
        // itself.
        Travel.SetDestination(alice.Player, Place.AtSpawner(Crypt));
        alice.ChangeZone();
        var copy = alice.Player.Zone;
        var other = bob.Player.Zone;
        Assert.NotSame(copy, other);
        // Place.Of an actor leads to the very instance the actor is in, whereas a spawner of the
        // crypt would not name one.
        Servers.Run(() => Servers.Game.Travel.To(bob.Player, Place.Of(alice.Actor)));
        bob.ChangeZone();
        Assert.Same(copy, bob.Player.Zone);

        Servers.Run(() => Servers.Game.World.Close(copy));
        // Closing sends the players out, and Alice returns to where she stood in the village
        // before she entered.
        Assert.Equal(Village, alice.ChangeZone(alice.Take<SC_ZoneForceChange>().zoneChangeType).zoneId);
        AssertNear(home, alice);
        // Bob is still inside, so the copy may not close yet; it does when he leaves as the last
        // one.
        Assert.False(copy.IsClosed);
        bob.ChangeZone();
        Assert.True(copy.IsClosed);
        // Bob's first copy has been empty since he joined Alice, but it stays open for
        // KeepEmptySeconds. One second more must be enough to close it.
        Assert.False(other.IsClosed);
        Pass(other.KeepEmptySeconds + 1);
        Assert.DoesNotContain(Servers.Game.World.Zones, zone => zone.IsInstanced);
    }

    /// <summary>
    /// With isNoticedLate, the old connection is not cut, so the servers meet the new login while
    /// the lost client still seems to be connected.
    /// </summary>
    [Theory]
    [InlineData(Meadow, false)]
    [InlineData(Crypt, false)]
    [InlineData(Meadow, true)]
    public void A_player_returns_to_his_position_after_a_lost_connection(int zoneId, bool isNoticedLate)
    {
        var alice = EnterZone("Alice", Place.AtSpawner(zoneId));
        var zone = alice.Player.Zone;
        var place = alice.Actor.Position;
        if (!isNoticedLate)
            alice.Cut();
        var again = Reconnect(alice);
        var check = again.Ask<SC_ZoneActorCheck>(new CS_ZoneActorCheck());
        Assert.Equal((zoneId, false), (check.zoneId, check.isDead));
        // The step of one unit shows that the new connection controls the character, and it stays
        // within the tolerance of AssertNear.
        again.Move(place + Vector3.UnitX);
        again.Send(new CS_CHANNEL_LOGOUT { logoutType = eChannelLogoutType.ChannelChange });

        // After a logout for a channel change, the session key must still open a third connection.
        again = Connect(Servers.Game.Port);
        again.CharacterId = alice.CharacterId;
        again.Ask<SC_ChannelLogin>(new CS_ChannelLogin { loginId = AccountOf("Alice"), sessionKey = alice.SessionKey });
        again.LoadZone();
        // It must be the same zone object, which matters for the crypt: a new instance would have
        // the same zone id.
        Assert.Same(zone, again.Player.Zone);
        AssertNear(place, again);
        // The actor of the lost connection must not remain beside the new one.
        Assert.Single(zone.Actors, actor => actor.Player is not null);
        Assert.NotEmpty(again.Take<SC_SectionEvent>().appearCharList);
    }

    /// <summary>If the game that runs the servers is closed, another one restarts them, and the remaining players reconnect.</summary>
    [Theory]
    [InlineData("sign-out")]
    [InlineData("new sign-in")]
    public void A_session_continues_after_a_restart_of_the_servers_unless_it_has_ended(string end)
    {
        var lost = EnterZone("Alice", Place.AtSpawner(Meadow, 1));
        var place = lost.Actor.Position;
        // Alice has not signed out, so her session and position must be found again by the
        // restarted servers.
        Restart();
        var alice = Reconnect(lost);
        Assert.Equal(Meadow, alice.Ask<SC_ZoneActorCheck>(new CS_ZoneActorCheck()).zoneId);
        alice.CharacterId = lost.CharacterId;
        alice.LoadZone();
        AssertNear(place, alice);
        // A login without a key is refused even while the session exists, so knowing the login id
        // is not enough.
        Assert.Equal(eCommonResult.LoginFastFailed, LoginAgain(AccountOf("Alice"), key: null).Result);

        if (end == "sign-out")
            alice.Send(new CS_CHANNEL_LOGOUT { logoutType = eChannelLogoutType.ChannelLogout });
        else
            EnterLobby(AccountOf("Alice"));
        // The session was ended before this restart, so the old key must stay invalid after it. If
        // the end were not saved, the restart would revive the session.
        Restart();
        Assert.Equal(eCommonResult.LoginFastFailed, LoginAgain(AccountOf("Alice"), lost.SessionKey).Result);
    }

    /// <summary>
    /// Cuts the connection twice: first while the zone is loading, where the new client must be
    /// able to finish loading, and then in play, where the new client goes to the lobby.
    /// </summary>
    [Fact]
    public void A_connection_lost_while_loading_ends_in_play_or_in_the_lobby()
    {
        var alice = EnterZone("Alice");
        // The version is read while Alice is in the zone, because the new client has to report it
        // when it finishes loading.
        var version = alice.Player.Zone.Ground.Version;
        alice.Ask<SC_ZoneEnter>(new CS_ZoneEnter());
        alice.Cut();
        var again = Reconnect(alice);
        Assert.Equal(eCommonResult.Success, again.Ask<SC_ZoneMySpawnInfo>(new CS_ZoneMySpawnInfo()).result);
        again.Ask<SC_ZoneMySpawn>(new CS_ZoneLoadingFinish { navmeshVersion = version });
        again.Cut();
        Assert.Equal(eCommonResult.Success, Reconnect(alice).Ask<SC_ZoneLeave>(new CS_ZoneLeave { zoneChangeType = eZoneChangeType.GoLobby }).result);
    }

    [Fact]
    public void A_dead_player_without_a_revival_scroll_revives_at_the_camp()
    {
        var alice = EnterZone("Alice", Place.AtSpawner(Meadow, 201));
        var bob = EnterZone("Bobby", Place.AtSpawner(Meadow, 201));
        var camp = Place.AtSpawner(Meadow, 1).Position;
        Kill(alice);
        Kill(bob);
        bob.Received.Clear();
        // Alice owns no item with mId 77, so her request for a revival by scroll falls back to a
        // revival at the camp, with full health.
        var spawn = alice.Ask<SC_ZoneMySpawn>(new CS_ZoneReSpawn { spawnType = eSpawnType.ReviveScrollSpawn, revivalScroll_mId = 77 });
        Assert.Equal((eSpawnType.UserSpotSpawn, eCharacterState.Alive, spawn.character.maxHP),
            (spawn.spawnType, spawn.character.characterState, spawn.character.currentHP));
        AssertNear(camp, alice);
        // Bob's messages were cleared before the revival, so this appearance is Alice's new one.
        // It also shows that a dead player still receives what happens around him.
        Assert.Equal(alice.Actor.Id, Assert.Single(bob.Take<SC_SectionEvent>().appearCharList).zId);

        // The position saved for a dead character is the camp, because a power failure may prevent a later save.
        Servers.Run(bob.Player.Save);
        Assert.Equal((camp.X, camp.Z), (bob.Player.Character.Info.lastPositionX, bob.Player.Character.Info.lastPositionZ));

        bob.Cut();
        // A reconnect alone does not revive Bob. When he enters again through the lobby, he stands
        // at the camp with full health.
        Assert.True(Reconnect(bob).Ask<SC_ZoneActorCheck>(new CS_ZoneActorCheck()).isDead);
        bob = EnterZone("Bobby");
        Assert.Equal(bob.Actor.Record.maxHP, bob.Actor.Record.currentHP);
        AssertNear(camp, bob);
    }

    [Fact]
    public void Teleport_positions_can_be_saved_renamed_bookmarked_and_removed()
    {
        var alice = EnterZone("Alice");
        alice.Send(new CS_FreeTeleportSave { slotmId = 1, teleportName = "Well" });
        alice.Send(new CS_FreeTeleportSave { slotmId = 2, teleportName = "Inn" });
        // The Korean name shows that text outside ASCII survives the save and the restart.
        alice.Send(new CS_FreeTeleportRename { slotmId = 2, teleportName = "집" });
        alice.Send(new CS_FreeTeleportBookMark { slotmId = 2 });
        Assert.Equal(1, alice.Ask<SC_FreeTeleportRemove>(new CS_FreeTeleportRemove { slotmId = 1 }).slotId);
        // The position is remembered before the restart, since Alice may stand elsewhere when she
        // enters again.
        var x = alice.Actor.Position.X;
        Restart();
        var place = Assert.Single(EnterZone("Alice").Ask<SC_FreeTeleportList>(new CS_FreeTeleportList()).freeTeleportList);
        Assert.Equal(2, place.slotId);
        Assert.Equal("집", place.teleportName);
        Assert.Equal(1, place.bookmark);
        Assert.Equal(Village, place.zoneId);
        Assert.Equal(x, place.positionX);
    }

    /// <summary>
    /// Each request breaks one rule, and the cases run in order on the same character. Her state is
    /// then changed step by step, to another spot, to battle and to death, so that later rules come
    /// into play.
    /// </summary>
    [Fact]
    public void Invalid_travel_requests_return_their_error()
    {
        var alice = EnterZone("Alice");
        alice.Send(new CS_FreeTeleportSave { slotmId = 1, teleportName = "Well" });
        // A new character has slots 1 to 10, so 0 and 11 fail alike. Slot 1 is taken by the save
        // above, slot 2 is empty, and Alice owns no item with mId 77. Moving to slot 1 fails
        // because she still stands at the saved position.
        Check(alice,
            (new CS_FreeTeleportSave { slotmId = 0, teleportName = "A" }, eCommonResult.NoFreeTeleportSlot),
            (new CS_FreeTeleportSave { slotmId = 11, teleportName = "A" }, eCommonResult.NoFreeTeleportSlot),
            (new CS_FreeTeleportSave { slotmId = 1, teleportName = "A" }, eCommonResult.AlreadyFreeTeleportmId),
            (new CS_FreeTeleportSave { slotmId = 2, teleportName = "[ff0000]A" }, eCommonResult.InvalidName),
            (new CS_FreeTeleportRename { slotmId = 1 }, eCommonResult.InvalidName),
            (new CS_FreeTeleportBookMark { slotmId = 2 }, eCommonResult.NoFreeTeleportTargetmId),
            (new CS_FreeTeleportMove { slotmId = 2 }, eCommonResult.NoFreeTeleportTargetmId),
            (new CS_FreeTeleportMove { slotmId = 1, useItem_mId = 77 }, eCommonResult.InvalidFreeTeleportZoneId),
            (new CS_FreeTeleportSlotExtend { useItem_mId = 77 }, eCommonResult.NoFreeTeleportExtendItem),
            (ByMap(Meadow, 1), eCommonResult.InvalidMapTeleportInfo),
            (ByMap(Forest, 51), eCommonResult.LimitLevel),
            (ByMap(Meadow, 52), eCommonResult.NotEnoughMoney),
            (new CS_DungeonEleavtor { id = 1 }, eCommonResult.NPCUnavailableDistance),
            (new CS_BuyFlightTicket { flightId = 9 }, eCommonResult.InValidFlightPath),
            (new CS_BuyFlightTicket { flightId = 1 }, eCommonResult.NotEnoughMoney),
            (Ride(eObjectActionType.Active), eCommonResult.InvalidItem));
        // From another spot in the village the journey to slot 1 would be a real one, so now the
        // missing scroll is what stops it.
        Servers.Run(() => Servers.Game.Travel.To(alice.Player, Place.AtSpawner(Village, 2)));
        Check(alice, (new CS_FreeTeleportMove { slotmId = 1, useItem_mId = 77 }, eCommonResult.NoFreeTeleportItem));
        Servers.Run(() => alice.Actor.State = eCharacterState.Battle);
        Check(alice, (new CS_FreeTeleportMove { slotmId = 1 }, (eCommonResult)(-2333)), (new CS_ZoneEmergencyEscape(), (eCommonResult)(-2333)));
        Kill(alice);
        Check(alice, (ByMap(Meadow, 52), eCommonResult.AlreadyDead));
        // Bob stands in a dungeon, where positions cannot be saved even with a valid slot and
        // name.
        Check(EnterZone("Bobby", Place.AtSpawner(Tombs)), (new CS_FreeTeleportSave { slotmId = 1, teleportName = "A" }, eCommonResult.InvalidFreeTeleportArea));
    }

    [Fact]
    public void Journeys_are_paid_once_with_gold_or_scrolls()
    {
        const int scroll = 1101, revivalScroll = 1103, slotTicket = 1125;
        // The elevator checks the distance, so Alice starts at a point in the tombs from which it
        // can be used. The gold and level are enough for the map journey to the forest.
        var alice = EnterZone("Alice", new Place(Tombs, new Vector3(120, 0, 18)), prepare: saved =>
        {
            saved.Info.gold = 1000;
            saved.Info.level = 30;
        });
        var info = alice.Player.Character.Info;
        var bag = alice.Player.Character.Backpack;
        Servers.Run(() => Goods.Give(alice.Player, SC_ItemObtain.eObtainType.Shop, [new(scroll, 1), new(revivalScroll, 1), new ItemIdCountPair(slotTicket, 1)]));
        // Requests name an item by its mId, so the mId is looked up by item id. Single throws
        // unless there is exactly one such stack.
        int StackOf(int itemId) => bag.Single(stack => stack.itemId == itemId).mId;

        alice.Ask<SC_ZoneMySpawn>(new CS_DungeonEleavtor { id = 2 });
        AssertNear(Place.AtSpawner(Tombs, 2).Position, alice);
        alice.Ask<SC_ZoneForceChange>(ByMap(Forest, 51));
        // A second order while the first journey is pending must be refused.
        Check(alice, (ByMap(Forest, 51), eCommonResult.InValidState));
        // The journey is paid once: 1,000 gold less 800 leaves 200.
        Assert.Equal((Forest, 200), (alice.ChangeZone().zoneId, info.gold));

        // The ticket adds one slot to the first ten, so slot 11, which is refused without it, can
        // be used for the next save.
        Assert.Equal(11, alice.Ask<SC_FreeTeleportSlotExtend>(new CS_FreeTeleportSlotExtend { useItem_mId = StackOf(slotTicket) }).slotCount);
        var saved = alice.Ask<SC_FreeTeleportSave>(new CS_FreeTeleportSave { slotmId = 11, teleportName = "Camp" }).freeTeleportList!;
        // Alice moves away from the saved position first, because a teleport to the place where
        // she stands is refused.
        Servers.Run(() => Servers.Game.Travel.To(alice.Player, Place.AtSpawner(Forest, 3)));
        Kill(alice);
        Assert.Equal(eSpawnType.ReviveScrollSpawn,
            alice.Ask<SC_ZoneMySpawn>(new CS_ZoneReSpawn { spawnType = eSpawnType.ReviveScrollSpawn, revivalScroll_mId = StackOf(revivalScroll) }).spawnType);
        // With a scroll she revives where she died and not at a camp.
        AssertNear(Place.AtSpawner(Forest, 3).Position, alice);
        // The saved position lies in the zone she is in, so the answer is a spawn and no change of
        // zone.
        alice.Ask<SC_ZoneMySpawn>(new CS_FreeTeleportMove { slotmId = 11, useItem_mId = StackOf(scroll) });
        AssertNear(new Vector3(saved.positionX, 0, saved.positionZ), alice);
        // Each of the three items was given once, so none may be left after use.
        Assert.DoesNotContain(bag, stack => stack.itemId is scroll or revivalScroll or slotTicket);
    }

    [Fact]
    public void A_journey_to_the_players_own_position_costs_no_scroll()
    {
        const int returnScroll = 1102, compass = 1105;
        // Alice starts 3 units from the spawner that the return scroll leads to, which counts as
        // being there already.
        var alice = EnterZone("Alice", new Place(Village, Place.AtSpawner(Village).Position + new Vector3(3, 0, 0)));
        var bag = alice.Player.Character.Backpack;
        Servers.Run(() => Goods.Give(alice.Player, SC_ItemObtain.eObtainType.Shop, [new(returnScroll, 1), new ItemIdCountPair(compass, 1)]));
        var scroll = new CS_ItemUse { useItem_mId = bag.Single(stack => stack.itemId == returnScroll).mId, useItemCount = 1 };
        Assert.Equal(eCommonResult.InvalidFreeTeleportZoneId, alice.Ask<SC_ItemUse>(scroll).result);
        // The compass is tested in the same way: Alice is placed at the spawner of a map entry and
        // then asks to travel to that entry.
        var land = ServerTables.All.loaderWorldMapData.GetWorldMapDataList().Values.First(row => row.zoneId == Village);
        Servers.Run(() => Servers.Game.Travel.To(alice.Player, Place.AtSpawner(Village, land.spawnerId)));
        Assert.Equal(eCommonResult.InvalidFreeTeleportZoneId, alice.Ask<SC_Zone_Move>(new CS_Zone_Move { typeValue = land.id }).result);
        // Both refused journeys must have left their item in the bag. The item ids are sorted
        // because the order of stacks does not matter here.
        Assert.Equal([returnScroll, compass], bag.Select(stack => stack.itemId).Where(item => item is returnScroll or compass).Order());

        Servers.Run(() => Servers.Game.Travel.To(alice.Player, Place.AtSpawner(Village, 2)));
        // The same request works from another spawner, so it was the position that caused the
        // first refusal.
        Assert.Equal(eCommonResult.Success, alice.Ask<SC_ItemUse>(scroll).result);
        AssertNear(Place.AtSpawner(Village).Position, alice);
    }

    /// <summary>
    /// hasLeft decides whether the connection is lost before or after Alice has left her old zone.
    /// The price is already paid in both cases, so the destination must not depend on the client
    /// finishing the change.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_paid_journey_is_completed_at_the_next_login_after_a_lost_connection(bool hasLeft)
    {
        var alice = EnterZone("Alice", prepare: static saved =>
        {
            saved.Info.gold = 1000;
            saved.Info.level = 30;
        });
        alice.Ask<SC_ZoneForceChange>(ByMap(Forest, 51));
        if (hasLeft)
            alice.Ask<SC_ZoneLeave>(new CS_ZoneLeave());
        alice.Cut();
        // This is a fresh login through the lobby and not a reconnect, so the destination must
        // come from the character and not from the old connection.
        var again = EnterLobby(AccountOf("Alice"));
        again.CharacterId = alice.CharacterId;
        again.Ask<SC_Character_Select>(new CS_Character_Select { charGuId = alice.CharacterId });
        Assert.Equal(Forest, again.LoadZone().zoneId);
        AssertNear(ServerTables.All.loaderMapUI.GetZoneMapData(Forest, 51)!.Place, again);
    }

    /// <summary>
    /// A character who died in a dungeon may go back there after a lost connection. The cases lose
    /// the connection again after she is chosen in the lobby or after she asks to enter, and
    /// neither may use up the return before she has spawned.
    /// </summary>
    [Theory]
    [InlineData("not again")]
    [InlineData("before the entry")]
    [InlineData("during the entry")]
    public void A_dead_player_who_reconnects_can_return_to_his_dungeon_once(string breaks)
    {
        var alice = EnterZone("Alice", Place.AtSpawner(Tombs));
        Kill(alice);
        BreakLine();
        alice.Ask<SC_ZoneLeave>(new CS_ZoneLeave { zoneChangeType = eZoneChangeType.GoLobby });
        Choose();
        // At this point the entry has begun but loading is not finished, so Alice has not yet
        // spawned in the dungeon.
        if (breaks == "during the entry")
            alice.Ask<SC_ZoneEnter>(new CS_ZoneEnter());
        if (breaks != "not again")
        {
            // The character has to be chosen again, because the new connection does not continue
            // the choice made on the old one.
            BreakLine();
            Choose();
        }
        Assert.Equal(Tombs, alice.LoadZone().zoneId);

        // Alice can return to the dungeon only once: her next entry from the lobby leads to the village.
        Servers.Run(() => Servers.Game.Travel.To(alice.Player, Place.AtSpawner(Village)));
        alice.ChangeZone();
        alice.Ask<SC_ZoneLeave>(new CS_ZoneLeave { zoneChangeType = eZoneChangeType.GoLobby });
        Choose();
        Assert.Equal(Village, alice.LoadZone().zoneId);

        void Choose() => alice.Ask<SC_Character_Select>(new CS_Character_Select { charGuId = alice.CharacterId });

        // Replaces the client that the rest of the test uses. The character id and session key are
        // carried over because the next Reconnect reads both from the client it is given.
        void BreakLine()
        {
            var lost = alice;
            lost.Cut();
            alice = Reconnect(lost);
            alice.CharacterId = lost.CharacterId;
            alice.SessionKey = lost.SessionKey;
        }
    }

    /// <summary>
    /// The three cases differ in how the flight ends for the client: it reports the end early,
    /// sends nothing while the time runs out, or loses its connection on the way. Position, state
    /// and price must be the same.
    /// </summary>
    [Theory]
    [InlineData("reports")]
    [InlineData("stays silent")]
    [InlineData("is cut off")]
    public void A_flight_ends_at_the_end_of_its_route_whatever_the_client_does(string client)
    {
        var alice = EnterZone("Alice", new Place(Village, new Vector3(30, 0, 100)), prepare: saved => saved.Info.gold = 200);
        // Bob stands elsewhere in the village to check that others receive the flight path too.
        var bob = EnterZone("Bobby", new Place(Village, new Vector3(104, 0, 62)));
        alice.Ask<SC_BuyFlightTicket>(new CS_BuyFlightTicket { flightId = 1 });
        Check(alice, (new CS_BuyFlightTicket { flightId = 1 }, eCommonResult.AlreadyFlight));
        Pass(10);
        var boarding = alice.Received.FindIndex(told => told is SC_SectionEvent { charUpdatePackageList: [{ charState: eCharacterState.Flight, rideId: > 0 }] });
        // The mounted flight state has to reach the client before the path. A missing state gives
        // index -1, which is below the range and fails.
        Assert.InRange(boarding, 0, alice.Received.FindIndex(told => told is SC_MovePath { movePath.flightId: 1 }));
        Assert.Contains(bob.Sections.SelectMany(told => told.positionDic.Values), path => path is { flightId: 1, processingTime: > 1 });

        if (client == "reports")
            alice.Send(new CS_BuyFlightTicket { skipPacket = true });
        if (client == "stays silent")
            Pass(50);
        if (client == "is cut off")
        {
            alice.Cut();
            Reconnect(alice).Ask<SC_ZoneEnter>(new CS_ZoneEnter());
        }
        // After landing Alice is alive and no longer mounted, and the ticket was charged once: 200
        // gold less 100 leaves 100.
        Assert.Equal((eCharacterState.Alive, 0, 100), (alice.Actor.State, alice.Actor.Record.rideId, alice.Player.Character.Info.gold));
        AssertNear(new Vector3(32, 0, 100), alice);
    }

    [Fact]
    public void An_emergency_escape_leads_to_the_camp_and_then_has_a_cooldown()
    {
        var alice = EnterZone("Alice", new Place(Village, new Vector3(150, 0, 58)));
        alice.Ask<SC_ZoneEmergencyEscape>(new CS_ZoneEmergencyEscape());
        // Index 1 also fixes the order: one message comes before the spawn.
        Assert.Equal(eSpawnType.ZoneEmergencyEscape, Assert.IsType<SC_ZoneMySpawn>(alice.Received[1]).spawnType);
        AssertNear(Place.AtSpawner(Village).Position, alice);
        // The client sees the cooldown as a status effect, and a second escape is refused while it
        // lasts.
        Assert.Contains(alice.UpdatesOf(alice.Actor).SelectMany(update => update.listStatusEffect), effect => effect is { statusEffectId: 91, timeDuration: 600 });
        Check(alice, (new CS_ZoneEmergencyEscape(), eCommonResult.LimitOfCooldown));
    }

    /// <summary>
    /// Both horses show the same rideId but differ in speed. The ride must survive a change of zone
    /// and end when the state turns to battle.
    /// </summary>
    [Theory]
    [InlineData(Horse, 9)]
    [InlineData(1702, 10.2f)]
    public void A_rider_is_faster_and_stays_mounted_until_combat_begins(int horse, float speed)
    {
        var alice = EnterZone("Alice", prepare: saved => saved.Equipment.Add(NewHorse(horse)));
        alice.Ask<SC_ObjectAction>(Ride(eObjectActionType.Active));
        // Single also requires the ride, the state and the speed to arrive together in one update.
        var update = alice.UpdatesOf(alice.Actor).Single();
        Assert.True(update.IsDirty(eDirtyFlag.RideId | eDirtyFlag.State | eDirtyFlag.MoveSpeed));
        Assert.Equal((401, eCharacterState.Ride, speed), (update.rideId, update.charState, update.moveSpeed));

        // Away from a teleporter, each journey by the world map costs a compass.
        const int compass = 1105;
        // The first attempt without a compass is refused, so the second one shows that the compass
        // paid for the journey.
        Assert.Equal(eCommonResult.NoFreeTeleportItem, alice.Ask<SC_Zone_Move>(new CS_Zone_Move { typeValue = 2 }).result);
        Servers.Run(() => Goods.Give(alice.Player, SC_ItemObtain.eObtainType.Shop, compass, 1));
        Assert.Equal(eCommonResult.Success, alice.Ask<SC_Zone_Move>(new CS_Zone_Move { typeValue = 2 }).result);
        Assert.DoesNotContain(alice.Player.Character.Backpack, item => item.itemId == compass);
        Assert.Equal(Meadow, alice.ChangeZone().zoneId);
        // The new zone sends Alice her own character again, and it must still be mounted with the
        // same speed.
        var own = alice.Take<SC_ZoneMySpawn>().character;
        Assert.Equal((401, eCharacterState.Ride, speed), (own.rideId, own.characterState, own.moveSpeed));

        Servers.Run(() => alice.Actor.State = eCharacterState.Battle);
        update = alice.UpdatesOf(alice.Actor).Single();
        // Battle takes away the mount and its speed together, leaving a speed of 6.
        Assert.Equal((0, eCharacterState.Battle, 6f), (update.rideId, update.charState, update.moveSpeed));
        Check(alice, (Ride(eObjectActionType.Active), eCommonResult.InBattle));
    }

    [Fact]
    public void Equipping_another_mount_dismounts_the_rider()
    {
        var alice = EnterZone("Alice", prepare: saved => saved.Equipment.Add(NewHorse()));
        alice.Ask<SC_ObjectAction>(Ride(eObjectActionType.Active));
        // The horse is the first piece of equipment, so index 0 replaces it. The new one has the
        // same mId, so the later Ride request mounts it and gets its speed of 10.2.
        Servers.Run(() => alice.Player.Character.Equipment[0] = NewHorse(1702));
        Assert.Equal((0, eCharacterState.Alive), (alice.Actor.Record.rideId, alice.Actor.State));
        alice.Ask<SC_ObjectAction>(Ride(eObjectActionType.Active));
        Assert.Equal(10.2f, alice.UpdatesOf(alice.Actor).Last().moveSpeed);
    }

    /// <summary>
    /// Follows one outfit through a series of changes and checks what Bob is told after each. A
    /// change he cannot see, such as armour under a shown costume, must send nothing.
    /// </summary>
    [Fact]
    public void Other_players_see_the_equipment_and_a_costume_in_place_of_the_armour()
    {
        var alice = EnterZone("Alice");
        var bob = EnterZone("Bobby");
        var worn = alice.Player.Character.Equipment;
        var info = alice.Player.Character.Info;
        Assert.Empty(Shown(() => info.equipView = 0));
        Assert.Equal([(eEquipSlot.Armor, 3021100), (eEquipSlot.WeaponTwo, 2111100)], Shown(() => worn.AddRange(new Item { itemId = 2111100 }, new Item { itemId = 3021100 })));
        // The costume is worn but its visibility flag is still off, so nothing changes for Bob.
        Assert.Empty(Shown(() => worn.Add(new Item { itemId = 150100 })));
        Assert.Equal([(eEquipSlot.Costume, 150100)], Shown(() => info.equipView = (short)eEquipVisibilityFlag.Costume));
        // The list holds weapon, armour and costume in that order, so index 1 is the armour, now
        // hidden by the costume. Bob learns its new id when index 2, the costume, is removed.
        Assert.Empty(Shown(() => worn[1].itemId = 3021200));
        Assert.Equal([(eEquipSlot.Armor, 3021200)], Shown(() => worn.RemoveAt(2)));
        // An id of 0 tells the client to empty the slot.
        Assert.Equal([(eEquipSlot.Armor, 0), (eEquipSlot.WeaponMain, 0)], Shown(worn.Clear));

        // Clears Bob's messages before the change, so the result holds just the differences that
        // the refresh sent him, and an empty list means he was told of no equipment.
        List<(eEquipSlot, long)> Shown(Action change)
        {
            bob.Received.Clear();
            change();
            Servers.Run(() => Appearance.Refresh(alice.Player));
            return [.. bob.UpdatesOf(alice.Actor).SelectMany(update => update.listCharacterEquip).Select(equip => (equip.equipType, equip.equipId))];
        }
    }

    /// <summary>
    /// The fixed mId lets Ride find the horse, so a character should wear one of these at a time.
    /// </summary>
    internal static Item NewHorse(int itemId = Horse) => new()
    {
        mId = MountId, itemId = itemId, count = 1, slotType = (byte)eInventoryType.Equip, equipSlot = (short)eEquipSlot.Ride,
    };

    static CS_ObjectAction Ride(eObjectActionType action) => new() { objectType = eObjectType.Ride, objectId = MountId, actionType = action };

    static CS_MapTeleportMove ByMap(int zoneId, int mark) => new() { teleportInfo = new MapTeleportInfo { zoneId = zoneId, mapUIDataId = mark } };

    /// <summary>
    /// The distance includes height, so the 4.1 units also have to cover a place given with a
    /// height of 0.
    /// </summary>
    static void AssertNear(Vector3 place, ScriptedClient client) => Assert.InRange(Vector3.Distance(place, client.Actor.Position), 0, 4.1f);

    /// <summary>
    /// Sends the requests one after another, so an earlier case can affect a later one. The request
    /// type stands on both sides of the comparison to name the failing request in the message.
    /// </summary>
    static void Check(ScriptedClient client, params (IPacket Request, eCommonResult Result)[] cases)
    {
        foreach (var (request, result) in cases)
            Assert.Equal((request.GetType(), result), (request.GetType(), ((IReply)client.Ask(request)).Result));
    }

    /// <summary>
    /// Sets health and state directly, without a fight or an opponent. Both are set in one run, so
    /// the tests find an actor with no health that is also marked dead.
    /// </summary>
    void Kill(ScriptedClient client) => Servers.Run(() =>
    {
        client.Actor.Ai.SetCurrentHP(0);
        client.Actor.State = eCharacterState.Dead;
    });

    /// <summary>
    /// Finds the account through the character id, so the lost client must still have its id and
    /// session key. The new client is returned without them; callers that need them copy them over.
    /// </summary>
    ScriptedClient Reconnect(ScriptedClient lost)
    {
        var (client, result) = LoginAgain(Servers.Accounts.FindCharacter(lost.CharacterId)!.Value.Account.LoginId, lost.SessionKey);
        Assert.Equal(eCommonResult.Success, result);
        return client;
    }

    (ScriptedClient Client, eCommonResult Result) LoginAgain(string loginId, string? key)
    {
        // The result is returned unchecked, because some tests expect the login to be refused, for
        // instance with a null key.
        var client = Connect(Servers.Game.Port);
        return (client, client.Ask<SC_LoginFastGameServer>(new CS_LoginFastGameServer { loginId = loginId, sessionKey = key }).result);
    }
}
