/*
 * Checks the guild rules on the game server by sending the messages a client would send and
 * comparing the result codes, with no user interface involved. Found creates a master with a new
 * guild, Enrol puts further characters straight into its roster, and Order sends a command in the
 * name of one of them. Server methods are called inside Servers.Run, while Pass, the clock and
 * Restart move time on. Found leaves the master with no gold and Enrol starts a character with
 * none, and the later gold checks build on that.
 */
using LocalServer;
using VYRShareLib;
using static VYRShareLib.eGuildCommand;
using static VYRShareLib.eGuildMemberPosition;
using static VYRShareLib.SC_ItemObtain;

namespace ClientTests;

public sealed class GuildServerTests : ServerTest
{
    /// <summary>
    /// Price is exactly what a new guild costs: one coin less is refused, and a founder who has
    /// just this much is left with 0.
    /// </summary>
    const int Price = 100_000, Village = 1, RobbersWood = 15;

    /// <summary>
    /// Looked up anew at each use, so tests can go on using it after Restart. A SavedGuild fetched
    /// before a restart should be fetched again.
    /// </summary>
    Guilds Guilds => Servers.Game.Guilds;

    /// <summary>
    /// Only NoCommandPermission counts as a refusal by position. The orders carry no target or
    /// argument, so a permitted one may still fail for another reason. For example, MasterDelegate
    /// from the vice master must give NoCommandPermission, and from the master any other result.
    /// The empty list of CheatGuildLevel means that no position may use it.
    /// </summary>
    [Fact]
    public void Each_guild_command_is_refused_only_to_positions_without_its_right()
    {
        (eGuildCommand Command, eGuildMemberPosition[] Allowed)[] rights =
        [
            (Notice, [Master, ViceMaster]), (Introduce, [Master, ViceMaster]), (ToggleAutoJoin, [Master, ViceMaster]), (EmblemChoice, [Master]),
            (Dissolution, [Master]), (MasterDelegate, [Master]), (Invite, [Master, ViceMaster, Manager]), (InviteCancel, [Master, ViceMaster, Manager]),
            (PermitJoin, [Master, ViceMaster, Manager]), (RejectJoin, [Master, ViceMaster, Manager]), (BanishMember, [Master, ViceMaster, Manager]),
            (AppointViceMaster, [Master]), (AppointManager, [Master, ViceMaster]), (AppointMember, [Master, ViceMaster]), (GuildRaidOpen, [Master, ViceMaster]),
            (GuildRelationAllianceReq, [Master, ViceMaster]), (GuildRelationAllianceAck, [Master, ViceMaster]), (GuildRelationHostile, [Master, ViceMaster]),
            (GuildRelationUpdate, [Master, ViceMaster]), (GuildRelationRemove, [Master, ViceMaster]), (GuildRelationMasterDelegate, [Master, ViceMaster]),
            (Attend, [Master, ViceMaster, Manager, Member]), (ApprovalGuildMemberMove, [Master, ViceMaster, Manager, Member]), (CheatGuildLevel, []),
            (eGuildCommand.Secession, [ViceMaster, Manager, Member]),
        ];
        var (master, guild) = Found("Alice", "Oaks");
        Dictionary<eGuildMemberPosition, ScriptedClient> holders = new()
        {
            [Master] = master, [ViceMaster] = Enrol(guild, "Berta", ViceMaster), [Manager] = Enrol(guild, "Carla", Manager), [Member] = Enrol(guild, "Doris", Member),
        };
        var applicant = Enrol(guild, "Erika", WaitingJoin);
        // The order of the rows matters. Dissolution can stand early because a guild with other
        // members is not dissolved, but Secession has to come last: whoever succeeds with it has
        // left the guild, and later rows would no longer test a position.
        foreach (var (command, allowed) in rights)
        {
            // An applicant is on the roster but has not joined, so the answer is NoGuildJoined and
            // not a missing right.
            Assert.Equal(eCommonResult.NoGuildJoined, Order(applicant, command));
            foreach (var (position, client) in holders)
                Assert.True(allowed.Contains(position) == (Order(client, command) != eCommonResult.NoCommandPermission), $"{command} by {position}");
        }
    }

    [Fact]
    public void Guild_members_cannot_demote_or_banish_members_of_equal_or_higher_position()
    {
        var (master, guild) = Found("Alice", "Oaks");
        var vice = Enrol(guild, "Berta", ViceMaster);
        var otherVice = Enrol(guild, "Carla", ViceMaster);
        var officer = Enrol(guild, "Doris", Manager);
        Assert.Equal(eCommonResult.NoCommandPermission, Order(vice, AppointMember, master));
        Assert.Equal(eCommonResult.NoCommandPermission, Order(vice, AppointMember, otherVice));
        Assert.Equal(eCommonResult.NoCommandPermission, Order(vice, BanishMember, master));
        Assert.Equal(eCommonResult.NoCommandPermission, Order(officer, BanishMember, vice));
        // Berta and Carla already fill the places for vice masters in this guild, so even the
        // master cannot appoint a third.
        Assert.Equal(eCommonResult.CannotBeGuildViceMasterAnyMore, Order(master, AppointViceMaster, officer));
        // The guild can be handed over only to a vice master, and Doris is a manager.
        Assert.Equal(eCommonResult.InvalidTargetGuildMemberPosition, Order(master, MasterDelegate, officer));
        Assert.Equal(eCommonResult.GuildHasMember, Order(master, Dissolution));

        // The handover also lowers Alice's own position. That is why Berta can now banish her,
        // which was refused above.
        Assert.Equal(eCommonResult.Success, Order(master, MasterDelegate, vice));
        Assert.Equal(["Berta"], guild.Roster.Where(entry => entry.IsMaster()).Select(entry => entry.charName));
        Assert.Equal(eCommonResult.Success, Order(vice, BanishMember, master));
        // A banished member has to wait like one who left, and gets the same result code.
        Assert.Equal(eCommonResult.OneDayAfterGuildSecession, master.Ask<SC_GuildJoin>(new CS_GuildJoin { guildName = "Oaks" }).result);
    }

    /// <summary>Clients identify guild members and blocked players by name, so the server must send them the new name.</summary>
    [Fact]
    public void A_renamed_character_is_updated_in_guild_and_friend_lists()
    {
        var (master, guild) = Found("Alice", "Oaks");
        var berta = Enrol(guild, "Berta", Member);
        var carla = Enrol(guild, "Carla", Member);
        carla.Ask<SC_FriendRequest>(new CS_FriendRequest { friendType = eFriendType.Block, targetCharGuId = berta.CharacterId });
        // The name is changed from the lobby, so Berta leaves her zone first, while Carla stays in
        // the game to receive the updates.
        berta.Ask<SC_ZoneLeave>(new CS_ZoneLeave { zoneChangeType = eZoneChangeType.GoLobby });
        Servers.Run(() => Servers.Accounts.FindCharacter(berta.CharacterId)!.Value.Character.Info.GiveUpName());
        // Emptied so that Single below sees only the friend list that the new name caused, and not
        // the one sent after the block.
        carla.Received.Clear();
        Assert.Equal(eCommonResult.Success, berta.Ask<SC_ChangeNameService>(new CS_ChangeNameService { curCharGuId = berta.CharacterId, newCharName = "Nova" }).result);
        Assert.Equal("Nova", carla.Received.OfType<SC_FriendList>().Single().friendList.Single().targetName);
        // Banishing makes the server announce Berta to the other members, which shows the name it
        // now holds for her in the roster.
        Assert.Equal(eCommonResult.Success, Order(master, BanishMember, berta));
        Assert.Equal("Nova", carla.Received.OfType<SC_GuildMemberPositionChange>().Last().targetName);
    }

    /// <summary>
    /// Each row breaks one condition and keeps the others valid: level 9 where 10 is enough, one
    /// coin too few, a name of one letter, a space in the name, a taken name and emblem 9. "ELMS"
    /// collides with the guild "Elms", so names are compared without regard to case.
    /// </summary>
    [Theory]
    [InlineData("Oaks", 1, 9, Price, eCommonResult.NotGuildCreateLevel)]
    [InlineData("Oaks", 1, 10, Price - 1, eCommonResult.NoEnoughGuildCreateGold)]
    [InlineData("O", 1, 10, Price, eCommonResult.GuildNameLengthInvalid)]
    [InlineData("Oa ks", 1, 10, Price, eCommonResult.InvalidGuildName)]
    [InlineData("ELMS", 1, 10, Price, eCommonResult.GuildAlreadyExistWithName)]
    [InlineData("Oaks", 9, 10, Price, eCommonResult.NotEnouthGuildLevel)]
    public void A_rejected_guild_creation_costs_no_gold(string name, long emblem, short level, long gold, eCommonResult refusal)
    {
        Found("Berta", "Elms");
        var alice = EnterWith("Alice", level, gold);
        Assert.Equal(refusal, alice.Ask<SC_GuildCreate>(new CS_GuildCreate { newGuildName = name, emblemId = emblem }).result);
        // The gold has to be untouched, also in the rows where the hero could have paid.
        Assert.Equal(gold, PlayerOf(alice).Character.Info.gold);
    }

    [Fact]
    public void Guild_attendance_and_quests_reset_daily_and_survive_a_server_restart()
    {
        var (master, guild) = Found("Alice", "Oaks");
        foreach (var member in (ScriptedClient[])[master, Enrol(guild, "Berta", Member), Enrol(guild, "Carla", Member)])
            Assert.Equal(eCommonResult.Success, Order(member, Attend));
        Assert.Equal(eCommonResult.AlreadyGuildAttend, Order(master, Attend));
        // Doris attends and then leaves. The count read after the restarts is 3, for Alice, Berta
        // and Carla, so her attendance is not kept.
        var leaver = Enrol(guild, "Doris", Member);
        Assert.Equal((eCommonResult.Success, eCommonResult.Success), (Order(leaver, Attend), Order(leaver, eGuildCommand.Secession)));
        // Without any progress there is nothing to claim. The 500 kills counted next complete
        // quest 1, and its reward can be taken once.
        Assert.Equal(eCommonResult.NotHaveQuest, Claim(master));
        Servers.Run(() => GuildQuests.Count(PlayerOf(master), eQuestType.HuntByMobGrade, 1, 500));
        Assert.Equal((eCommonResult.Success, eCommonResult.AlreadyCompleted), (Claim(master), Claim(master)));

        Restart();
        // Amber is another character of Alice's account. She is refused the reward although she
        // never claimed it herself, so the claim is remembered for the account and not for the
        // character.
        var sister = EnterZone("Amber", owner: "Alice");
        Servers.Run(() => Guilds.Enrol(Guilds.On(1).Single(), PlayerOf(sister).Character, Member));
        Assert.Equal(eCommonResult.AlreadyCompleted, Claim(sister));

        Restart();
        // The client from before the restart has no player on the new server, so Alice has to
        // enter again before she can ask for anything.
        master = EnterZone("Alice");
        Assert.Equal((3, "Oaks"), (Guilds.Of(master.CharacterId)!.Record.attendCount, PlayerOf(master).Actor.Ai.guildName));
        Assert.Equal(eCommonResult.AlreadyCompleted, Claim(master));

        // One day later attendance is possible again and pays 6000 gold. The quest answers
        // NotHaveQuest instead of AlreadyCompleted, so both its claim and its progress were
        // cleared.
        Servers.Clock.Advance(TimeSpan.FromDays(1));
        var gold = PlayerOf(master).Character.Info.gold;
        Assert.Equal(eCommonResult.Success, Order(master, Attend));
        Assert.Equal(gold + 6000, PlayerOf(master).Character.Info.gold);
        Assert.Equal(eCommonResult.NotHaveQuest, Claim(master));

        static eCommonResult Claim(ScriptedClient client) => client.Ask<SC_GuildQuestReward>(new CS_GuildQuestReward { questId = 1 }).result;
    }

    [Fact]
    public void An_alliance_links_all_its_guilds_and_is_left_only_through_its_leader()
    {
        var (alice, oaks) = Found("Alice", "Oaks");
        var (berta, elms) = Found("Berta", "Elms");
        var (carla, firs) = Found("Carla", "Firs");
        // Oaks has not asked for an alliance yet, so there is nothing that Berta could accept.
        Assert.Equal(eCommonResult.RequestedGuildRelationIncorrect, Relate(berta, GuildRelationAllianceAck, oaks));
        foreach (var (master, guild) in ((ScriptedClient, SavedGuild)[])[(berta, elms), (carla, firs)])
        {
            Relate(alice, GuildRelationAllianceReq, guild);
            Assert.Equal(eCommonResult.Success, Relate(master, GuildRelationAllianceAck, oaks));
        }
        // Elms and Firs never dealt with each other; they are allies only because both accepted
        // Oaks. This shared membership is also why the next three orders are refused: an ally
        // cannot be made an enemy or removed by a fellow member, and an allied guild cannot be
        // dissolved.
        Assert.Equal([oaks.Id, firs.Id], elms.AllyIds);
        Assert.Equal(eCommonResult.AlreadyGuildRelationAlliance, Relate(berta, GuildRelationHostile, firs));
        Assert.Equal(eCommonResult.CannotRemoveGuildRelation, Relate(berta, GuildRelationRemove, firs));
        Assert.Equal(eCommonResult.CannotGuildRelationGuildDissolution, Order(berta, Dissolution));

        // Ending the relation with Oaks, the leader, takes Elms out of the whole alliance. Its
        // masterGuildId returns to 0, and Firs keeps Oaks as its one ally.
        Relate(berta, GuildRelationRemove, oaks);
        Assert.Equal((0, oaks.Id), (elms.Record.masterGuildId, Assert.Single(firs.AllyIds)));
        Relate(alice, GuildRelationHostile, elms);
        Assert.Equal(eCommonResult.TargetGuildHaveHostile, Relate(alice, GuildRelationAllianceReq, elms));
        Assert.Equal(eCommonResult.Success, Order(berta, Dissolution));
        // The dissolved guild also disappears from the relations of others: the hostility of Oaks
        // towards Elms is gone and only the alliance with Firs is left.
        Assert.Equal(firs.Id, Assert.Single(oaks.Relations).targetGuildId);

        // Sends Alliance as arg1 with every command. GuildRelationHostile does not depend on it,
        // as the next test sends that command without arg1.
        static eCommonResult Relate(ScriptedClient client, eGuildCommand command, SavedGuild other) =>
            client.Ask<SC_GuildCommand>(new CS_GuildCommand { command = command, arg1 = (int)eGuildRelationType.Alliance, arg2 = other.Id }).result;
    }

    [Fact]
    public void Guild_data_sent_to_clients_has_current_names_and_leaves_saved_data_unchanged()
    {
        var (alice, oaks) = Found("Alice", "Oaks");
        var (berta, elms) = Found("Berta", "Elms");
        // Gives Elms a saved relation that holds the name of Oaks' master at this moment, which is
        // "Alice".
        berta.Ask<SC_GuildCommand>(new CS_GuildCommand { command = GuildRelationHostile, arg2 = oaks.Id });
        PlayerOf(alice).Character.Info.name = "Alina";
        // Each pair holds the name sent to clients and then the saved one. The Describe methods
        // must put in the current name without writing it back into the record, the roster or the
        // relation.
        Assert.Equal(("Alina", "Alice"), (Guilds.Describe(oaks).masterName, oaks.Record.masterName));
        Assert.Equal(("Alina", "Alice"), (Guilds.DescribeRoster(oaks)[0].charName, oaks.Roster[0].charName));
        Assert.Equal(("Alina", "Alice"), (Guilds.DescribeRelations(elms)[0].targetGuildMaster, elms.Relations[0].targetGuildMaster));
    }

    [Fact]
    public void A_deleted_character_is_removed_from_the_guild_roster()
    {
        var (_, guild) = Found("Alice", "Oaks");
        var client = EnterLobby("berta");
        var applicant = Create(client, "Berta");
        // The applicant was only created in the lobby and is in no zone, so her character is
        // looked up through the accounts and not through PlayerOf.
        Servers.Run(() => Guilds.Enrol(guild, Servers.Accounts.FindCharacter(applicant.id)!.Value.Character, WaitingJoin));
        client.Ask<SC_Character_Delete>(new CS_Character_Delete { charGuId = applicant.id, name = "Berta" });
        Assert.Equal("Alice", Assert.Single(guild.Roster).charName);
    }

    /// <summary>
    /// The refusals are met one after the other, and each step removes the cause of the last: no
    /// common guild, no gold, visits not allowed by the master, and a zone that cannot be visited.
    /// Only then can a visit succeed.
    /// </summary>
    [Fact]
    public void Teleporting_to_a_guild_member_costs_gold_and_has_a_cooldown()
    {
        var (master, guild) = Found("Alice", "Oaks");
        var mate = Enrol(guild, "Berta", Member);
        Assert.Equal(eCommonResult.NotGuildMember, Visit(EnterZone("Carla")));
        Assert.Equal(eCommonResult.NotEnoughMoney, Visit(mate));
        Servers.Run(() => Goods.Give(PlayerOf(mate), eObtainType.Cheat, ServerTables.Constants.goldItemId, 1000));
        // An arg1 of 1 forbids visits. Order sends no arg1, so the later call passes 0 and allows
        // them again.
        master.Ask<SC_GuildCommand>(new CS_GuildCommand { command = ApprovalGuildMemberMove, arg1 = 1 });
        Assert.Equal(eCommonResult.GuildMemberMoveRefuse, Visit(mate));
        Order(master, ApprovalGuildMemberMove);
        Lead(RobbersWood);
        Assert.Equal(eCommonResult.CanNotGuildMemberMove, Visit(mate));
        Lead(Village);
        // The tuple is evaluated from left to right, so the first visit succeeds and starts the
        // cooldown that stops the second.
        Assert.Equal((eCommonResult.Success, eCommonResult.GuildMemberMoveIsCoolTime), (Visit(mate), Visit(mate)));
        // One visit costs 20 * 20 = 400, which leaves 600 of the 1000 gold. The refused second
        // visit must not be charged, and the destination is the place where the master stands.
        Assert.Equal((1000 - 20 * 20, PlayerOf(master).Actor.Position), (PlayerOf(mate).Character.Info.gold, PlayerOf(mate).Session!.Destination!.Position));

        // The server only orders the journey; the master's client has to follow with ChangeZone
        // before a visit can depend on the new zone.
        void Lead(int zoneId)
        {
            Servers.Run(() => Servers.Game.Travel.To(PlayerOf(master), Place.AtSpawner(zoneId)));
            master.ChangeZone();
        }

        static eCommonResult Visit(ScriptedClient client) =>
            client.Ask<SC_FollowMove>(new CS_FollowMove { followType = eFollowType.GuildMemberMove, followUserName = "Alice" }).result;
    }

    [Fact]
    public void A_guild_raid_admits_only_members_who_have_contributed_enough()
    {
        var (master, guild) = Found("Alice", "Oaks");
        var member = Enrol(guild, "Berta", Member);
        Servers.Run(() => Guilds.OpenRaid(guild, 12));
        // Opening the raid notifies the member once and the master not at all.
        Assert.Equal((0, 1), (News(master), News(member)));
        Contribute(499);
        Assert.Equal(eCommonResult.CannotEnoughAccunContributeToEnter, Enter());
        // Contributions add up: 499 + 1 = 500 is the first total that opens the raid to the
        // member.
        Contribute(1);
        Assert.Equal(eCommonResult.Success, Enter());

        void Contribute(long points) => Servers.Run(() => Guilds.Contribute(guild, guild.Member(member.CharacterId)!, points));
        eCommonResult Enter() => member.Ask<SC_FollowMove>(new CS_FollowMove { followType = eFollowType.Guild }).result;
        // Adds up the guild counts of all the notifications received; one without an entry for the
        // guild counts as 0.
        static int News(ScriptedClient client) =>
            client.Received.OfType<SC_ZoneContentsNotify>().Sum(news => news.contentsDic.GetValueOrDefault(eZoneContentsNotifyType.Guild));
    }

    [Fact]
    public void A_bot_guild_opens_one_raid_a_day_for_a_member_who_may_enter()
    {
        Servers.Options.HasBots = true;
        var alice = EnterZone("Alice", prepare: character => character.Info.level = 30);
        var wardens = Guilds.Find(1, "Wardens")!;
        Servers.Run(() => Guilds.Enrol(wardens, PlayerOf(alice).Character, Member));
        // Alice has contributed nothing and could not enter, so the guild opens no raid. A
        // raidZoneId of 0 means that none is open.
        Pass(50);
        Assert.Equal(0, wardens.Record.raidZoneId);
        Servers.Run(() => Guilds.Contribute(wardens, wardens.Member(alice.CharacterId)!, 500));
        Pass(50);
        Assert.Equal(13, wardens.Record.raidZoneId);
        Servers.Run(() => Guilds.EndRaid(wardens, isWon: true));
        // The conditions for a raid are still met, but the guild has already had one today, so the
        // zone stays 0.
        Pass(50);
        Assert.Equal(0, wardens.Record.raidZoneId);

        // A raid date in the future, from a clock that was ahead, does not prevent another raid.
        wardens.Record.raidOpenDate = Servers.Clock.LocalNow.AddYears(1);
        Pass(50);
        Assert.Equal(13, wardens.Record.raidZoneId);
    }

    [Fact]
    public void Bot_guilds_are_created_once_and_their_masters_answer_applications()
    {
        Servers.Options.HasBots = true;
        var alice = EnterZone("Alice");
        // Three guilds give three answers: Hearth is full, Thorns takes the application, and
        // Starfall is refused because the one at Thorns is still open.
        Assert.Equal(eCommonResult.MaxGuildMemberCount, Apply("Hearth"));
        Assert.Equal(eCommonResult.GuildAcceptPending, Apply("Thorns"));
        Assert.Equal(eCommonResult.AlreadyJoinRequested, Apply("Starfall"));
        Pass(5);
        // A new application is possible only because Thorns has turned Alice down by now. Wardens
        // then accepts her.
        Assert.Equal(eCommonResult.GuildAcceptPending, Apply("Wardens"));
        Pass(5);
        Assert.Equal("Wardens", PlayerOf(alice).Actor.Ai.guildName);
        Assert.NotNull(PlayerOf(alice).Actor.Ai.GetCharStatusEffect(958));
        Pass(40);
        // The test sends no Attend for Alice, so the attendance comes from the guild without her
        // doing.
        Assert.Equal(1, Guilds.Of(alice.CharacterId)!.Record.attendCount);

        RestartAt(Servers.Clock.LocalNow.AddDays(200));
        // The option is set again because the restarted server has its own options.
        Servers.Options.HasBots = true;
        EnterZone("Alice");
        // Guilds created a second time would raise this number above 25.
        Assert.Equal(25, Guilds.On(1).Count());
        // The bots' last logouts have to follow the clock. Even after 200 days each lies within
        // the past day, and none in the future.
        Assert.All(Guilds.DescribeRoster(Guilds.Find(1, "Hearth")!),
            member => Assert.InRange(Servers.Clock.LocalNow - member.lastLogout, TimeSpan.Zero, TimeSpan.FromDays(1)));

        eCommonResult Apply(string name) => alice.Ask<SC_GuildJoin>(new CS_GuildJoin { guildName = name }).result;
    }

    [Fact]
    public void A_failed_guild_invitation_tells_the_sender_the_reason()
    {
        var (_, oaks) = Found("Alice", "Oaks");
        var (berta, _) = Found("Berta", "Elms");
        var applicant = Enrol(oaks, "Carla", WaitingJoin);
        // Carla's application to Oaks blocks an invitation from Elms. Berta learns the reason,
        // Carla is told nothing, and her entry at Oaks stays.
        Assert.Equal(eCommonResult.AlreadyJoinRequested, Ask("Carla"));
        Assert.Empty(applicant.Received.OfType<SC_GuildInvited>());
        Assert.Equal(oaks, Guilds.FindByRosterEntry(applicant.CharacterId));

        var member = Enrol(oaks, "Doris", Member);
        // The result is not AlreadyJoinedGuild, because Berta's client would apply that to Berta herself.
        Assert.Equal(eCommonResult.InvalidTargetGuildMember, Ask("Doris"));
        Order(member, eGuildCommand.Secession);
        // Doris has left Oaks and no longer counts as a member, so Berta now gets the waiting time
        // as the reason.
        Assert.Equal(eCommonResult.OneDayAfterGuildSecession, Ask("Doris"));

        eCommonResult Ask(string name) => berta.Ask<SC_GuildCommand>(new CS_GuildCommand { command = Invite, targetCharName = name }).result;
    }

    [Fact]
    public void Guilds_of_a_deleted_account_get_a_new_master_or_are_dissolved()
    {
        var (alice, oaks) = Found("Alice", "Oaks");
        var (berta, elms) = Found("Berta", "Elms");
        var (carla, firs) = Found("Carla", "Firs");
        Servers.Run(() =>
        {
            // Elms leads this alliance and is the guild that will disappear, so Oaks and Firs must
            // find a new leader between them.
            Servers.Game.GuildRelations.Ally(elms, oaks);
            Servers.Game.GuildRelations.Ally(elms, firs);
        });
        // Doris joins before Erika but ranks lower. Erika's succession below therefore shows that
        // position decides and not the order of joining.
        Enrol(oaks, "Doris", Member);
        Enrol(oaks, "Erika", Manager);
        // Greta, the vice master, cannot become the master, because her account is not readable.
        Servers.Run(() => oaks.Roster.Add(new GuildMember { charGuId = 1, charName = "Greta", memberRank = (int)ViceMaster }));
        // Frida is only an applicant and cannot take over Elms. The guild is dissolved with
        // Berta's account, and Frida's roster entry goes with it.
        var applicant = Enrol(elms, "Frida", WaitingJoin);
        EndAccount(alice);
        EndAccount(berta);
        Assert.Equal(["Erika"], oaks.Roster.Where(entry => entry.IsMaster()).Select(entry => entry.charName));
        Assert.Equal(["Doris", "Erika", "Greta"], oaks.Members.Select(member => member.charName));
        Assert.Equal(["Firs", "Oaks"], Guilds.On(1).Select(guild => guild.Name).Order());
        Assert.Null(Guilds.FindByRosterEntry(applicant.CharacterId));
        // The two remaining guilds stay allied, and one of them leads the alliance.
        Assert.Equal((firs.Id, oaks.Id), (Assert.Single(oaks.AllyIds), Assert.Single(firs.AllyIds)));
        Assert.True(oaks.Record.masterGuildId == firs.Record.masterGuildId);
        Assert.True(firs.Record.masterGuildId != elms.Id);
        // Works whichever of the two guilds now leads, because an alliance with the leader, or by
        // the leader, can be ended.
        var parting = new CS_GuildCommand { command = GuildRelationRemove, arg1 = (int)eGuildRelationType.Alliance, arg2 = oaks.Id };
        Assert.Equal(eCommonResult.Success, carla.Ask<SC_GuildCommand>(parting).result);
    }

    [Fact]
    public void The_last_guild_member_is_notified_of_becoming_master()
    {
        var (alice, guild) = Found("Alice", "Oaks");
        var berta = Enrol(guild, "Berta", Member);
        EndAccount(alice);
        // Other position changes may have come before, so the last one is read. The guild data in
        // it must already name Berta as the master.
        var change = berta.Received.OfType<SC_GuildMemberPositionChange>().Last();
        Assert.Equal(("Berta", Master, "Berta"), (change.targetName, change.position, change.guild.masterName));
    }

    /// <summary>Closes the client's account permanently, which deletes its characters.</summary>
    void EndAccount(ScriptedClient client)
    {
        // Read first, because the player can no longer be looked up once the connection is cut.
        var loginId = PlayerOf(client).Account.LoginId;
        client.Ask<SC_AccountWithdraw>(new CS_AccountWithdraw { loginId = loginId });
        client.Cut();
        // The withdrawal alone does not finish the job. Eight days have to pass, and the login
        // with the same id must then succeed, before callers look at the guilds.
        Servers.Clock.Advance(TimeSpan.FromDays(8));
        Assert.Equal(eCommonResult.Success, Connect(Servers.Login.Port).Ask<SC_Login>(Login(loginId)).result);
    }

    /// <summary>
    /// Without a target the character id is sent as 0, and arg1 and arg2 keep their default of 0.
    /// Commands that need those arguments are sent directly by the tests.
    /// </summary>
    static eCommonResult Order(ScriptedClient client, eGuildCommand command, ScriptedClient? target = null) =>
        client.Ask<SC_GuildCommand>(new CS_GuildCommand { command = command, targetCharGuId = target?.CharacterId ?? 0 }).result;

    /// <summary>
    /// Valid only while the character is in the game; for others the lookup gives null despite the
    /// exclamation mark.
    /// </summary>
    Player PlayerOf(ScriptedClient client) => Servers.Game.FindPlayer(client.CharacterId)!;

    ScriptedClient EnterWith(string name, short level, long gold) => EnterZone(name, prepare: saved =>
    {
        saved.Info.level = level;
        saved.Info.gold = gold;
    });

    (ScriptedClient Master, SavedGuild Guild) Found(string master, string name)
    {
        // The founder gets exactly the price, so the 0 gold checked below proves that the full
        // cost was taken. Level 10 is the lowest that may found a guild.
        var client = EnterWith(master, level: 10, gold: Price);
        var reply = client.Ask<SC_GuildCreate>(new CS_GuildCreate { newGuildName = name, emblemId = 1 });
        Assert.Equal((master, 0), (Assert.Single(reply.memberList).charName, PlayerOf(client).Character.Info.gold));
        // Returns the server's own SavedGuild and not the data from the reply, so tests see later
        // changes in it.
        return (client, Guilds.Find(reply.guild.id)!);
    }

    /// <summary>
    /// Skips invitation and application and writes the position directly, which also makes vice
    /// masters, managers and applicants (WaitingJoin) in one step. The character must not be in the
    /// game yet, as it enters here.
    /// </summary>
    ScriptedClient Enrol(SavedGuild guild, string name, eGuildMemberPosition position)
    {
        var client = EnterWith(name, level: 10, gold: 0);
        Servers.Run(() => Guilds.Enrol(guild, PlayerOf(client).Character, position));
        return client;
    }
}
