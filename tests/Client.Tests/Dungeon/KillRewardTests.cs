/*
 * Runs two scripted clients against the server and checks what their saved characters own after a
 * dungeon, a guild raid or an arena fight during which a connection was lost or given up. A test
 * usually opens a run with OpenCrypt, OpenHunt or GoIntoArena, interrupts a client, moves the
 * clock with Pass and kills the monsters with Win or a loop of its own. It then reads the result
 * through Saved and Mailed, which look at the account data and so also work for a player who is
 * offline. Direct changes to the game go through Servers.Run, while requests of a player go
 * through Ask.
 */
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>
/// Bob loses his connection just before the victory. He gets the same reward as Alice, once and by mail, even if he reconnects before the
/// dungeon is won. The victory also counts for his quests.
/// </summary>
public sealed class KillRewardTests : ServerTest
{
    /// <summary>
    /// Both advance through a party dungeon that is won. The guild hunt must move neither of them.
    /// </summary>
    const int PartyDungeonsOfTheDay = 35020, FirstPartyDungeon = 60161;
    /// <summary>
    /// The first two are zones to open, TowerPortal and Warden are characters to spawn, and
    /// ColosseumOpens is a schedule entry. The chests are the items by which a reward is recognised
    /// in the backpack or the mail.
    /// </summary>
    const int Crypt = 6, GuildHunt = 12, TowerPortal = 3012, Warden = 2026, ColosseumOpens = 31, CryptChest = 1603, HuntChest = 1602;

    [Theory]
    [InlineData(true, 1, true)]
    [InlineData(true, 70, false)]
    [InlineData(false, 1, true)]
    [InlineData(false, 70, false)]
    public void Disconnected_players_get_the_reward_only_while_they_can_still_reconnect(bool isParty, int secondsAway, bool hasShare)
    {
        var alice = EnterZone("Alice", prepare: Prepare);
        var bob = EnterZone("Bob", prepare: Prepare);
        var run = isParty ? OpenCrypt(alice, bob) : OpenHunt(alice, bob);
        // The line is cut before the clock moves, so the seconds count as absence. The cases of 1
        // and 70 seconds lie on either side of the time in which Bob can still reconnect.
        bob.Cut();
        Pass(secondsAway);
        Win(run, alice);
        ComeBack(bob);
        // Bob has only requested to enter and never finishes loading. The extra time lets anything
        // delayed arrive before the letters are counted, so that a second reward would show up.
        Pass(70);
        var chest = isParty ? CryptChest : HuntChest;
        Assert.Equal((2, 0), (Goods.Count(alice.Player, chest), Mailed(alice, isParty))); // one of the two chests is the boss's loot
        // Mailed adds up the counts, so a reward paid twice would give 2 and fail. The backpack
        // must hold no chest, since the share may come by mail only.
        Assert.Equal((hasShare ? 1 : 0, false), (Mailed(bob, isParty), Saved(bob).Backpack.Exists(item => item.itemId == chest)));
        // The next login sends Bob his quest progress.
        var told = ComeBack(bob);
        // A guild raid is not a party dungeon. With the values false, 1 and true Bob gets his
        // chest, yet the quest stays at 0 and the achievement stays open.
        var counts = hasShare && isParty;
        Assert.Equal(counts ? 1 : 0, told.Quests.Single(quest => quest.questId == PartyDungeonsOfTheDay).progressCount);
        Assert.Equal(counts, told.Achievements.Single(step => step.achievementId == FirstPartyDungeon).IsCompletedQuest());
    }

    [Fact]
    public void A_guild_member_who_signs_out_just_before_the_hunt_is_won_gets_the_reward()
    {
        var alice = EnterZone("Alice", prepare: Prepare);
        var bob = EnterZone("Bob", prepare: Prepare);
        var run = OpenHunt(alice, bob);
        // Bob signs out by request here, instead of losing his line, and must still be treated as
        // a member who took part.
        bob.Send(new CS_CHANNEL_LOGOUT { loginId = AccountOf("Bob"), logoutType = eChannelLogoutType.ChannelLogout });
        Pass(1);
        Win(run, alice);
        Pass(70);
        Assert.Equal(1, Mailed(bob, isParty: false));
        // Bob has not come back, so the win is still noted on his saved character, exactly once.
        Assert.Single(Saved(bob).WonWhileAway);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Players_who_reconnect_get_the_dungeon_reward_but_not_those_who_left(bool isBack)
    {
        var alice = EnterZone("Alice", prepare: Prepare);
        var bob = EnterZone("Bob", prepare: Prepare);
        var run = OpenCrypt(alice, bob);
        if (isBack)
        {
            bob.Cut();
            // Together with the 20 seconds below this makes 70, which is too long for a single
            // absence. A countdown that went on after the return would therefore cost Bob his
            // reward.
            Pass(50);
            ComeBack(bob);
            Pass(20);
        }
        else
        {
            bob.ChangeZone(eZoneChangeType.LastPosition);
        }
        Win(run, alice);
        // Bob asked to enter but did not finish loading, so his share comes by mail. Here it only
        // matters whether there is one, not how many.
        Assert.Equal(isBack, Mailed(bob, isParty: true) > 0);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Tickets_are_returned_if_the_player_never_arrived_in_the_dungeon(bool byPortal, bool hasLeft)
    {
        var alice = EnterZone("Alice", prepare: Prepare);
        var before = TicketsOf(alice);
        if (byPortal)
            HoldPortal(alice, TowerPortal);
        else
            SetOutForTheCrypt(alice);
        // Makes sure that setting out has cost something. Otherwise the comparison at the end
        // would hold even if nothing were ever returned.
        Assert.NotEqual(before, TicketsOf(alice));
        if (hasLeft)
        {
            // Takes the journey one step further: the old zone is left and the new one requested,
            // but LoadZone is not called, so Alice has still not arrived.
            alice.Ask<SC_ZoneLeave>(new CS_ZoneLeave());
            alice.Ask<SC_ZoneEnter>(new CS_ZoneEnter());
        }
        alice.Cut();

        // Returns through the lobby and the character selection, not with the session key as
        // ComeBack does.
        var again = EnterLobby(AccountOf("Alice"));
        again.CharacterId = alice.CharacterId;
        again.Ask<SC_Character_Select>(new CS_Character_Select { charGuId = alice.CharacterId });
        again.LoadZone();
        Assert.Equal(before, TicketsOf(again));
    }

    /// <summary>A character that died in the dungeon also returns, and is still dead.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_character_returns_to_its_dungeon_even_after_another_character_was_played(bool hasFallen)
    {
        var alice = EnterZone("Alice", prepare: Prepare);
        var bob = EnterZone("Bob", prepare: Prepare);
        var run = OpenCrypt(alice, bob);
        Pass(15);
        if (hasFallen)
            Servers.Run(() => Servers.Game.Fight.Slay(bob.Actor, killer: null));
        // Ends Bob's session on the server, so that the same account can log in again and play
        // another character.
        Servers.Run(() => bob.Player.Close());
        var again = EnterLobby(AccountOf("Bob"));
        Play(Create(again, "Bobby").id);
        // The way back into the dungeon belongs to the character, not to the account, so the new
        // one must start outside.
        Assert.False(again.Player.Zone.IsInstanced);
        again.Cut();

        again = EnterLobby(AccountOf("Bob"));
        Play(Servers.Accounts.FindCharacter(1, "Bobby")!.Value.Character.Info.id);
        // This time the characters are changed over one connection, by way of the lobby, instead
        // of with another login.
        again.Ask<SC_ZoneLeave>(new CS_ZoneLeave { zoneChangeType = eZoneChangeType.GoLobby });
        Play(bob.CharacterId);
        // Compares the instance and not just the zone id, so a newly opened crypt would not be
        // accepted.
        Assert.Equal((run, hasFallen), (again.Player.Zone.Instance, again.Actor.IsDead));

        // Uses whichever client the variable holds at the time of the call, so after a new login
        // it acts on the new connection.
        void Play(long id)
        {
            again.CharacterId = id;
            Assert.Equal(eCommonResult.Success, again.Ask<SC_Character_Select>(new CS_Character_Select { charGuId = id }).result);
            again.LoadZone();
        }
    }

    /// <summary>Bob's last monster dies while he is loading the arena again, as damage over time can cause.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(90)]
    public void A_player_who_reconnects_to_the_arena_during_its_victory_gets_all_prizes(int secondsAway)
    {
        var alice = EnterZone("Alice", prepare: Prepare);
        var bob = EnterZone("Bob", prepare: Prepare);
        var before = new[] { alice, bob }.Select(Worth).ToArray();
        // The arena has to be open before anyone asks the warden for entry.
        Servers.Run(() => Servers.Game.Schedule.Start(ColosseumOpens, TimeSpan.FromHours(1)));
        // ToArray sends both fighters in at this point and only once. A lazy query would repeat
        // the entry whenever the runs are read.
        var runs = new[] { alice, bob }.Select(GoIntoArena).ToArray();
        Pass(1);
        bob.Cut();
        ComeBack(bob);
        // Each fighter has a run of his own, and both must end. The living monsters are listed
        // anew every second, so later ones die too, and the limit of 200 keeps a stuck run from
        // looping forever.
        for (var seconds = 0; seconds < 200 && !runs.All(run => run.IsOver); seconds++)
        {
            var foes = runs.SelectMany(run => run.Zone.Actors).Where(actor => actor.Ai.IsMonster() && !actor.IsDead).ToList();
            Servers.Run(() => foes.ForEach(foe => Servers.Game.Fight.Slay(foe, killer: null)));
            Pass(1);
        }
        Servers.Run(() => bob.Player.Close());
        // One absence is short and the other is longer than the 70 seconds that cost a player his
        // share of a dungeon. The prizes must be the same in both cases.
        Pass(secondsAway);
        ComeBack(bob, isWhole: true);
        Pass(60);
        Assert.Equal((5002, 5002), (Worth(alice) - before[0], Worth(bob) - before[1]));

        // Adds the gold to the number of items in the backpack and in the letters, so it does not
        // matter how a prize arrives. For example, 10 gold and 2 mailed items raise the result by
        // 12, and moving those items to the backpack changes nothing.
        long Worth(ScriptedClient client)
        {
            var own = Saved(client);
            return own.Info.gold + own.Backpack.Concat(own.Letters.SelectMany(letter => letter.Attachments)).Sum(item => item.count);
        }
    }

    /// <summary>
    /// Spawns a warden where the fighter stands, so no walk is needed, and asks for entry by its
    /// id. The instance exists for the fighter only after ChangeZone.
    /// </summary>
    Instance GoIntoArena(ScriptedClient fighter)
    {
        Actor? warden = null;
        Servers.Run(() => warden = fighter.Player.Zone.Spawn(Warden, fighter.Actor.Position));
        Assert.Equal(eCommonResult.Success, fighter.Ask<SC_Zone_Move>(new CS_Zone_Move { moveType = eZoneMoveType.NpcInZone, typeValue = warden!.Id }).result);
        fighter.ChangeZone();
        return fighter.Player.Zone.Instance!;
    }

    [Fact]
    public void A_guild_raid_still_has_its_remaining_time_after_the_computer_was_asleep()
    {
        var alice = EnterZone("Alice", prepare: Prepare);
        var bob = EnterZone("Bob", prepare: Prepare);
        var run = OpenHunt(alice, bob);
        Pass(5);
        // Unlike Pass, this stands for hours in which the server did not run. They must not be
        // taken from the time of the raid.
        Servers.Clock.Sleep(TimeSpan.FromHours(8));
        // The answer to a respawn carries the end date that the client counts down to.
        alice.Ask<SC_ZoneMySpawn>(new CS_ZoneReSpawn { spawnType = eSpawnType.UserSpotSpawn });
        // Turns the end date back into remaining time. A date that was fixed before the sleep
        // would now lie hours in the past and give a negative value.
        var told = alice.Received.OfType<SC_ZoneMySpawn>().Last().endDate - Servers.Clock.LocalNow;
        Assert.False(run.IsOver);
        Assert.Equal(run.SecondsLeft, told.TotalSeconds, tolerance: 1);
    }

    [Fact]
    public void The_chat_announces_who_got_which_loot_from_the_boss_of_a_guild_raid()
    {
        const int DragonHunt = 14, WholeZone = 1000;
        var alice = EnterZone("Alice", prepare: Prepare);
        var bob = EnterZone("Bob", prepare: Prepare);
        // Single also requires that this raid has exactly one monster, so the loot can only come
        // from the dragon.
        var dragon = OpenHunt(alice, bob, DragonHunt).Zone.Actors.Single(static actor => actor.Ai.IsMonster());
        // The blow carries all the health the dragon has left, so one hit by Alice kills it and
        // the kill is hers.
        Servers.Run(() => Servers.Game.Fight.ApplyHit(alice.Actor, dragon, new ActionResult
        {
            actorZID = alice.Actor.Id, type = eActionResultType.NormalAttack, amount = dragon.Record.currentHP,
        }));
        Pass(5);
        // Reads what Bob received, because the news has to reach others than the winner.
        var news = bob.Received.OfType<SC_Chat>().Where(static line => line.subType == eChatSubType.GuildRaid).ToList();
        // Needed because Assert.All also passes for an empty list.
        Assert.NotEmpty(news);
        Assert.All(news, line =>
        {
            Assert.Equal("Alice", line.charName);
            // The text consists of fields separated by bars. The first is the item id, which must
            // be found in Alice's backpack, and the last two are 14 and 1000.
            Assert.EndsWith($"|{DragonHunt}|{WholeZone}", line.chat);
            Assert.Contains(Saved(alice).Backpack, item => item.itemId == int.Parse(line.chat!.Split('|')[0]));
        });
    }

    /// <summary>
    /// Given to EnterZone for every character here, so that the level does not keep anyone out of
    /// these dungeons.
    /// </summary>
    static void Prepare(SavedCharacter character) => character.Info.level = 60;

    /// <summary>
    /// Looks the character up anew on each call and goes by its id, so it also works after the
    /// client has lost its connection. It throws if there is no such character.
    /// </summary>
    SavedCharacter Saved(ScriptedClient client) => Servers.Accounts.FindCharacter(client.CharacterId)!.Value.Character;

    /// <summary>
    /// Counts only the chest of the given kind of run, and only in letters of the matching type. It
    /// adds up the amounts: two letters with one chest each give 2.
    /// </summary>
    long Mailed(ScriptedClient client, bool isParty) => Saved(client).Letters
        .Where(letter => letter.SubType == (isParty ? eMailSubType.PartyDungeon : eMailSubType.GuildRaid))
        .SelectMany(letter => letter.Attachments).Where(piece => piece.itemId == (isParty ? CryptChest : HuntChest)).Sum(piece => piece.count);

    /// <summary>
    /// The party must be complete before the leader opens the crypt. The leader alone opens it, and
    /// then both follow.
    /// </summary>
    Instance OpenCrypt(ScriptedClient leader, ScriptedClient member)
    {
        Servers.Run(() => Servers.Game.Parties.Add(Servers.Game.Parties.FormParty(leader.Player), member.Player));
        Assert.Equal(eCommonResult.Success, leader.Ask<SC_DungeonOpen>(new CS_DungeonOpen { zoneId = Crypt }).commonResult);
        return GoIn(eFollowType.PartyDugeon, leader, member);
    }

    Instance OpenHunt(ScriptedClient master, ScriptedClient member, int zoneId = GuildHunt)
    {
        Servers.Run(() =>
        {
            var guild = Servers.Game.Guilds.CreateGuild(master.Player.Character, "Oaks", emblemId: 1);
            Servers.Game.Guilds.Enrol(guild, member.Player.Character, eGuildMemberPosition.Member);
            // Comes after Enrol, so that the new member gets the contribution as well as the
            // master.
            guild.Roster.ForEach(entry => entry.accumContribute = 100_000);
            Servers.Game.Guilds.OpenRaid(guild, zoneId);
        });
        return GoIn(eFollowType.Guild, master, member);
    }

    /// <summary>
    /// Returns all four counters as one value, so a single comparison covers the tickets and
    /// entries of both the dungeon and the tower.
    /// </summary>
    static (int, int, int, int) TicketsOf(ScriptedClient client)
    {
        var own = client.Player.Character.Tickets;
        return (own.dungeonFreeTicket, own.dungeonEnterCount, own.towerFreeTicket, own.towerEnterCount);
    }

    /// <summary>
    /// Stops after the request to follow and leaves out ChangeZone, so the ticket is spent while
    /// the client is still in its old zone.
    /// </summary>
    void SetOutForTheCrypt(ScriptedClient client)
    {
        Servers.Run(() => Servers.Game.Parties.FormParty(client.Player));
        client.Ask<SC_DungeonOpen>(new CS_DungeonOpen { zoneId = Crypt });
        client.Ask<SC_FollowMove>(new CS_FollowMove { followType = eFollowType.PartyDugeon });
    }

    void HoldPortal(ScriptedClient client, int characterId)
    {
        Actor? portal = null;
        Servers.Run(() => portal = client.Player.Zone.Spawn(characterId, client.Actor.Position));
        // The portal is used in two steps that must come in this order. The time after each lets
        // the action run its course.
        foreach (var action in (eObjectActionType[])[eObjectActionType.Active, eObjectActionType.Complete])
        {
            client.Ask<SC_ObjectAction>(new CS_ObjectAction { objectType = eObjectType.Object, objectId = portal!.Id, actionType = action });
            Pass(5);
        }
    }

    /// <summary>
    /// Returns the instance of the first fighter, so all of them are expected to enter the same
    /// run.
    /// </summary>
    static Instance GoIn(eFollowType way, params ScriptedClient[] fighters)
    {
        foreach (var fighter in fighters)
        {
            Assert.Equal(eCommonResult.Success, fighter.Ask<SC_FollowMove>(new CS_FollowMove { followType = way }).result);
            fighter.ChangeZone();
        }
        return fighters[0].Player.Zone.Instance!;
    }

    /// <summary>
    /// Kills wave after wave in the winner's name. The five seconds after each wave let the next
    /// one appear or the victory take effect, so winning also uses up time. After 20 waves it gives
    /// up and the assertion fails.
    /// </summary>
    void Win(Instance run, ScriptedClient winner)
    {
        for (var wave = 0; !run.IsOver && wave < 20; wave++)
        {
            // FindAll makes a list of its own, so the kills cannot disturb the loop if they change
            // the actors of the zone.
            Servers.Run(() => run.Zone.Actors.FindAll(actor => actor.Ai.IsMonster() && !actor.IsDead).ForEach(foe => Servers.Game.Fight.Slay(foe, winner.Actor)));
            Pass(5);
        }
        Assert.True(run.IsOver);
    }

    /// <param name="isWhole">whether the client finishes loading the zone; otherwise it only requests to enter</param>
    (List<Quest> Quests, List<Achievement> Achievements) ComeBack(ScriptedClient client, bool isWhole = false)
    {
        // Opens a second connection and leaves the old client object as it was. Later checks still
        // work with it because they only need its character id.
        var again = Connect(Servers.Game.Port);
        var loginId = Servers.Accounts.FindCharacter(client.CharacterId)!.Value.Account.LoginId;
        var reply = again.Ask<SC_LoginFastGameServer>(new CS_LoginFastGameServer { loginId = loginId, sessionKey = client.SessionKey });
        // The client does not ask for this message. It comes along with the fast login.
        var news = again.Take<SC_Character_Select>();
        again.CharacterId = client.CharacterId;
        if (isWhole)
            again.LoadZone();
        else
            again.Ask<SC_ZoneEnter>(new CS_ZoneEnter());
        return (reply.questList, news.achievementList);
    }
}
