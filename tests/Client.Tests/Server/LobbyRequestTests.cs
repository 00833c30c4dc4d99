/*
 * Tests the requests that a client makes before it plays: login, choice of a server group, waiting
 * in the queue, and creating, renaming, deleting and restoring characters or accounts. The usual
 * path goes from the login server, which hands out a session key, to the game server, which
 * accepts that key. Many tests repeat a request or call Restart, because a reply can get lost and
 * the results must have been saved. Time moves only through Servers.Step or the clock, so waits of
 * a week pass at once.
 */
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Requests between the login and the entry into a zone.</summary>
public sealed class LobbyRequestTests : ServerTest
{
    [Fact]
    public void An_account_can_log_in_create_characters_and_enter_a_zone()
    {
        var login = Connect(Servers.Login.Port);
        var groups = login.Ask<SC_Login>(Login("alice"));
        // An account that has never chosen a server group reports 0 as its last one. After the
        // restart below, the same field must be 2.
        Assert.Equal((eCommonResult.Success, 0), (groups.result, groups.lastServerGroupId));
        Assert.Equal([1, 2, 3], groups.serverGroupList.Select(g => g.id));
        Assert.All(groups.serverGroupList, g => Assert.Equal((eServerState.Open, eServerCustomConfig.None), (g.state, g.customConfig)));
        Assert.Equal(3, login.Ask<SC_ServerGroupList>(new CS_ServerGroupList()).serverGroupList.Count);

        var selected = login.Ask<SC_SelectServerGroup>(new CS_SelectServerGroup { serverGroupId = 2 });
        var session = new SessionInfo();
        // The session key also carries the address and port of the game server, which the client
        // reads from it to know where to connect.
        Assert.True(session.SetSessionKey(selected.newSessionKey!));
        Assert.Equal(("127.0.0.1", Servers.Game.Port.Number), (session.ip, session.port));
        // The fifth field of the session information is the user id. It must match the one that
        // the game server reports after the login.
        var uid = int.Parse(selected.GetSessionInfo()![4]);
        // Leaves the login server before connecting to the game server. The session key must
        // remain valid after this logout.
        login.Send(new CS_CHANNEL_LOGOUT { loginId = "alice", logoutType = eChannelLogoutType.ChannelLogout });
        Assert.True(login.IsClosed);

        var game = Connect(Servers.Game.Port);
        var welcome = game.Ask<SC_LoginGameServer>(new CS_LoginGameServer { loginId = "alice", sessionKey = session.key });
        Assert.Equal((eCommonResult.Success, (long)uid), (welcome.result, welcome.userInfo!.uId));
        Assert.Equal(Servers.Clock.UtcNow.Ticks, welcome.serverUtcNow);
        Assert.Empty(welcome.userCharacters);
        Assert.Empty(game.Ask<SC_LobbyDisplayInfo>(new CS_LobbyDisplayInfo()).equipItems);

        var first = Create(game, "Alice");
        var second = Create(game, "바람Alice", 4);
        Assert.Equal((4, (byte)69, eCharState.ALive), (second.characterId, second.styleId, (eCharState)second.state));
        Assert.NotEqual(first.id, second.id);
        var chosen = game.Ask<SC_Character_Select>(new CS_Character_Select { charGuId = second.id });
        // The reply already names the new choice as the last character. The group 2 comes from the
        // selection at the login server and was not sent again.
        Assert.Equal((second.id, second.id, 2), (chosen.charGuId, chosen.userInfo.lastCharGuId, chosen.myServerGroupId));

        var channel = new SessionInfo();
        channel.SetSessionKey(game.Ask<SC_ZoneInfoRequest>(new CS_ZoneInfoRequest()).sessionKey!);
        // The zone information brings a session key too, and it must continue the session of the
        // login instead of starting another.
        Assert.Equal(session.id, channel.id);
        Assert.Equal(1, game.Ask<SC_ZoneEnter>(new CS_ZoneEnter()).zoneId);

        Assert.Equal(5, game.Ask<SC_Ping>(new CS_Ping { sendTime = 5 }).sendTime);
        // Removes earlier messages, so that the empty list below proves that CS_LobbyPing gets no
        // answer, unlike CS_Ping.
        game.Received.Clear();
        game.Send(new CS_LobbyPing());
        Assert.Empty(game.Received);
        game.Send(new CS_CHANNEL_LOGOUT { loginId = "alice", logoutType = eChannelLogoutType.ChannelLogout });
        Assert.True(game.IsClosed);

        Restart();
        // Logs in with capitals to show that the case of an account name does not matter.
        var again = Connect(Servers.Login.Port).Ask<SC_Login>(Login("ALICE"));
        Assert.Equal(2, again.lastServerGroupId);
        Assert.Equal(["Alice", "바람Alice"], again.serverGroupList[1].characterNameList.Select(c => c.charName));
        EnterLobby("alice", 2, out welcome);
        Assert.Equal(second.id, welcome.userInfo!.lastCharGuId);
        // The last character is kept for each server group. The account has chosen none in group
        // 1, so the value is 0 there.
        EnterLobby("alice", 1, out welcome);
        Assert.Equal(0, welcome.userInfo!.lastCharGuId);
    }

    [Fact]
    public void The_queue_lets_an_account_in_when_its_turn_comes()
    {
        Servers.Options.QueueLength = 3;
        var client = Connect(Servers.Login.Port);
        client.Ask<SC_Login>(Login("alice"));
        var select = new CS_SelectServerGroup { serverGroupId = 1 };
        Assert.Equal(eCommonResult.EnterWaittingList, client.Ask<SC_SelectServerGroup>(select).result);
        Assert.Equal(3, client.Ask<SC_WaittingInfo>(new CS_WaittingInfo()).remainUserCount);
        // A place in the queue takes 2 seconds. After 3 seconds one of the three has passed, so 2
        // remain.
        Servers.Step(3);
        Assert.Equal(2, client.Ask<SC_WaittingInfo>(new CS_WaittingInfo()).remainUserCount);

        client.Ask<SC_WaittingCancel>(new CS_WaittingCancel());
        client.Received.Clear();
        // A minute is far longer than the whole queue, so a cancelled wait would have let the
        // account in by now if it still counted.
        Servers.Step(60);
        Assert.Empty(client.Received);
        Assert.Equal(eCommonResult.NotFoundWaittingInfo, client.Ask<SC_WaittingInfo>(new CS_WaittingInfo()).result);

        client.Ask<SC_SelectServerGroup>(select);
        client.Received.Clear();
        // Selecting again starts at the end of the queue. Three places take 6 seconds: nothing may
        // arrive after 5.9, and the entry must have come after 6.1.
        Servers.Step(5.9f);
        Assert.Empty(client.Received);
        Servers.Step(0.2f);
        // The server sends this reply by itself when the turn comes, with the same message type
        // that answered the selection.
        var entered = Assert.IsType<SC_SelectServerGroup>(Assert.Single(client.Received));
        Assert.Equal(eCommonResult.Success, entered.result);
        Assert.NotNull(entered.newSessionKey);
    }

    [Fact]
    public void A_character_of_level_10_can_be_restored_for_a_week_after_its_deletion()
    {
        var client = EnterLobby("alice");
        var young = Create(client, "Young");
        var grown = Create(client, "Grown");
        // Sets the level directly in the saved character. Young keeps its low level and is deleted
        // at once, while Grown has to wait.
        Saved("Grown").Info.level = 10;

        var delete = new CS_Character_Delete { charGuId = young.id, name = "Young" };
        Assert.Equal((eCommonResult.Success, eCharState.Delete), Outcome(client.Ask<SC_Character_Delete>(delete)));
        // Repeats the request, as a client that lost the reply would.
        Assert.Equal((eCommonResult.Success, eCharState.Delete), Outcome(client.Ask<SC_Character_Delete>(delete)));

        delete = new CS_Character_Delete { charGuId = grown.id, name = "Grown" };
        var restore = new CS_Character_Delete_Cancel { charGuId = grown.id, name = "Grown" };
        var waits = client.Ask<SC_Character_Delete>(delete);
        Assert.Equal((eCommonResult.Success, eCharState.DeleteWait), Outcome(waits));
        // The time in the reply is the moment of the request, not the end of the week.
        Assert.Equal(Servers.Clock.LocalNow, waits.deleteTime);
        Assert.Equal(eCommonResult.AlreadyCharacterDeleteWait, client.Ask<SC_Character_Select>(new CS_Character_Select { charGuId = grown.id }).result);
        Assert.Equal(eCharState.ALive, client.Ask<SC_Character_Delete_Cancel>(restore).state);
        // A second restore finds a character that is not waiting for its deletion, and is refused.
        Assert.Equal(eCommonResult.InvalidCharacter, client.Ask<SC_Character_Delete_Cancel>(restore).result);

        waits = client.Ask<SC_Character_Delete>(delete);
        // Stops a minute before the week ends. Repeating the request must return the first time,
        // or each repetition would prolong the wait.
        Servers.Step(7 * 24 * 3600 - 60);
        var again = client.Ask<SC_Character_Delete>(delete);
        Assert.Equal((eCommonResult.Success, eCharState.DeleteWait, waits.deleteTime), (again.result, again.state, again.deleteTime));
        // Now the week is over by a minute, and the same request reports the character as deleted.
        Servers.Step(120);
        Assert.Equal((eCommonResult.Success, eCharState.Delete), Outcome(client.Ask<SC_Character_Delete>(delete)));

        // A new character with the name of the deleted one does not restore it.
        Assert.NotEqual(grown.id, Create(client, "Grown").id);
    }

    [Fact]
    public void Repeating_CS_Characrer_Create_after_a_lost_reply_returns_the_created_character()
    {
        var client = EnterLobby("alice");
        // Fills every slot, so that a request that really created a character could not succeed.
        // The letter comes from the number of characters made so far, which gives each a different
        // name.
        while (Servers.Accounts.Find("alice")!.CharactersOn(1).Count() < Servers.Options.CharacterSlots)
            Create(client, "Hana" + (char)('a' + Servers.Accounts.Find("alice")!.CharactersMade));
        var made = Servers.Accounts.Find("alice")!.Characters[^1].Info;
        // The slots are full, yet the request succeeds with the same id, because it repeats the
        // creation of the newest character.
        Assert.Equal(made.id, Create(client, made.name!).id);
        // Selecting the character shows that the client knows about it. From here on, the same
        // request counts as a new one and fails for lack of a slot.
        client.Ask<SC_Character_Select>(new CS_Character_Select { charGuId = made.id });
        var again = new CS_Characrer_Create { name = made.name, characterId = made.characterId };
        Assert.Equal(eCommonResult.NotEnoughSpaceCharSlot, client.Ask<SC_Character_Create>(again).result);
    }

    [Fact]
    public void Only_a_character_whose_name_contains_a_hyphen_can_be_renamed()
    {
        var client = EnterLobby("alice");
        var joined = Create(client, "Joined");
        var other = Create(client, "Other");
        var rename = new CS_ChangeNameService { curCharGuId = joined.id, newCharName = "Renamed" };
        Assert.Equal(eCommonResult.FailedServiceChangeName, client.Ask<SC_ChangeNameService>(rename).result);
        // Puts the hyphen into the saved name directly, since the rename is refused without it.
        Saved("Joined").Info.name = "Joined-2";
        // The order matters: the refused names leave the hyphen in place, so the character may try
        // again, while the successful rename removes it. "other" also shows that names differing
        // only in case collide.
        foreach (var (name, result) in new[] { ("other", eCommonResult.CharacterNameAlreadyExist), ("a b", eCommonResult.InvalidName), ("Renamed", eCommonResult.Success) })
        {
            rename.newCharName = name;
            Assert.Equal(result, client.Ask<SC_ChangeNameService>(rename).result);
        }
        // Repeats the request, as a client that lost the reply would.
        Assert.Equal(eCommonResult.Success, client.Ask<SC_ChangeNameService>(rename).result);
        // The new name must have been saved and not just changed in memory.
        Restart();
        Assert.Equal("Renamed", Assert.Single(Servers.Accounts.Find("alice")!.Characters, c => c.Info.id == joined.id).Info.name);
    }

    [Fact]
    public void A_name_that_its_owner_gave_up_stays_reserved_for_him()
    {
        var owner = EnterLobby("alice");
        var other = EnterLobby("bobby");
        var hero = Create(owner, "Alice");
        Saved("Alice").Info.GiveUpName();
        // Nobody bears the name at this point, but another account still cannot take it, in
        // whatever case it is written. Its owner gets it back below.
        Assert.Equal(eCommonResult.CharacterNameAlreadyExist, other.Ask<SC_Character_Create>(new CS_Characrer_Create { name = "alice", characterId = 1 }).result);
        Assert.Equal(eCommonResult.Success, owner.Ask<SC_ChangeNameService>(new CS_ChangeNameService { curCharGuId = hero.id, newCharName = "Alice" }).result);
    }

    /// <summary>The connection breaks before the client has gone to the lobby, where the player would choose a new name.</summary>
    [Fact]
    public void A_hero_who_waits_for_a_new_name_pays_only_one_rename_ticket()
    {
        const int ticket = 1612;
        var hero = EnterZone("Alice");
        // Gives two tickets, so that a second payment would be possible and would show in the
        // count.
        Servers.Run(() => Goods.Give(hero.Player, SC_ItemObtain.eObtainType.Shop, ticket, 2));
        foreach (var _ in new[] { "first", "second" })
        {
            // Looks the stack up again in each round, because the hero comes from a new
            // connection.
            var stack = hero.Player.Character.Backpack.Find(static stack => stack.itemId == ticket)!;
            Assert.Equal(eCommonResult.Success, hero.Ask<SC_ItemUse>(new CS_ItemUse { useItem_mId = stack.mId, useItemCount = 1 }).result);
            Assert.Equal(eZoneChangeType.GoLobby, hero.Received.OfType<SC_ZoneForceChange>().Last().zoneChangeType);
            // The first round spends one of the two tickets. The second must leave the count at 1
            // and must not add another hyphen to the name.
            Assert.Equal(("Alice-", 1), (hero.Player.Name, Goods.Count(hero.Player, ticket)));
            hero.Cut();
            // Enters again without having chosen a name. The character is now called "Alice-" but
            // still belongs to the account "Alice", so the owner is given separately.
            hero = EnterZone("Alice-", owner: "Alice");
        }
    }

    [Fact]
    public void A_closed_account_can_be_restored()
    {
        var state = EnterLobby("alice").Ask<SC_AccountWithdraw>(new CS_AccountWithdraw { loginId = "alice" });
        Assert.Equal(eAccountState.withdraw_reserve, state.accountState);
        var client = Connect(Servers.Login.Port);
        // Restoring the account must fail before the login, because the client has not yet proved that it owns the account.
        Assert.Equal(eCommonResult.AccountRestoreFailed, client.Ask<SC_AccountRestore>(new CS_AccountRestore { loginId = "alice" }).result);
        // The login is refused because the account is closed, but it proves who the client is. The
        // same restore request on this connection therefore succeeds afterwards.
        var refused = client.Ask<SC_Login>(Login("alice"));
        Assert.Equal((eCommonResult.AccountStateisAbnormal, eAccountState.withdraw_reserve), (refused.result, refused.accountState));
        Assert.Equal(eCommonResult.Success, client.Ask<SC_AccountRestore>(new CS_AccountRestore { loginId = "alice" }).result);
        Assert.Equal(eCommonResult.Success, client.Ask<SC_Login>(Login("alice")).result);
    }

    [Fact]
    public void A_closed_account_starts_without_characters_after_a_week()
    {
        var client = EnterLobby("alice");
        var seller = Create(client, "Alice").id;
        var now = Servers.Clock.LocalNow;
        // Offers an item for 30 days, so that the offer cannot simply expire in the 8 days below.
        // If it is gone, it went with its seller.
        Servers.Run(() => Servers.Game.Market.Add(new()
        {
            ServerGroupId = 1, SellerId = seller, ItemForSale = ItemStacks.Of(1201, 1), Price = 10, Opens = now, Expires = now.AddDays(30),
        }));
        client.Ask<SC_AccountWithdraw>(new CS_AccountWithdraw { loginId = "alice" });
        client.Send(new CS_CHANNEL_LOGOUT { loginId = "alice", logoutType = eChannelLogoutType.ChannelLogout });
        // Moves the clock past the week in which the account could still be restored.
        Servers.Clock.Advance(TimeSpan.FromDays(8));
        // Logging in works again without a restore, and the name of the removed character is free
        // for a new one.
        Create(EnterLobby("alice", 1, out var welcome), "Alice");
        Assert.Empty(welcome.userCharacters);
        // Checks after a restart, so that neither the old character nor its offer can come back
        // from the saved data.
        Restart();
        Assert.Empty(Servers.Game.Market.Of(seller));
        Assert.Equal("Alice", Assert.Single(Servers.Accounts.Find("alice")!.Characters).Info.name);
    }

    [Fact]
    public void Account_and_character_settings_are_saved_on_the_server()
    {
        var client = EnterLobby("alice");
        var character = Create(client, "Alice");
        client.Ask<SC_Character_Select>(new CS_Character_Select { charGuId = character.id });
        // Sends both kinds of settings in one request. They come back at different times: those of
        // the account with the login and those of the character with its selection.
        client.Ask<SC_GameConfigUpdate>(new CS_GameConfigUpdate { accountConfigDic = { ["a"] = "1" }, characterConfigDic = { ["autoUseSkill1"] = "False" } });
        Restart();
        client = EnterLobby("alice", 1, out var welcome);
        Assert.Equal("1", welcome.accountConfigDic["a"]);
        var settings = client.Ask<SC_Character_Select>(new CS_Character_Select { charGuId = character.id }).characterConfigDic;
        Assert.Equal("False", settings["autoUseSkill1"]);
    }

    /// <summary>
    /// Searches all accounts and fails unless exactly one character has the name. Tests change the
    /// returned object to set up states that would take long to reach by requests.
    /// </summary>
    LocalServer.SavedCharacter Saved(string name) => Servers.Accounts.All.SelectMany(a => a.Characters).Single(c => c.Info.name == name);

    static (eCommonResult, eCharState) Outcome(SC_Character_Delete reply) => (reply.result, reply.state);
}
