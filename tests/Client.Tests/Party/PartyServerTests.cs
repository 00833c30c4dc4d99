/*
 * Lets scripted clients exchange party messages with the server and checks its replies, the
 * notices to other members and the state in Servers.Game.Parties. Leader and Member build the
 * starting party through the same messages that a player would send. Invite only opens an
 * invitation, which then stays open until it is answered, withdrawn or expired, so tests can look
 * at the time in between. Pass moves time across the limits for invitations and disconnected
 * members. Code that touches parties, fights or loot directly runs inside Servers.Run.
 */
using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Checks how the server handles invitations, leaders, chat and loot in parties without bots.</summary>
public sealed class PartyServerTests : ServerTest
{
    static eCommonResult Invite(ScriptedClient leader, string name) => leader.Ask<SC_PartyInvite>(new CS_PartyInvite { inviteeName = name }).result;

    ScriptedClient Leader()
    {
        var alice = EnterZone("Alice");
        alice.Ask<SC_PartyResult>(new CS_PartyCreate());
        return alice;
    }

    /// <summary>
    /// Needs a free seat in the leader's party and a name that is not in the zone yet. The reply
    /// field stays unset, which the server takes as Yes, as the assertion confirms.
    /// </summary>
    ScriptedClient Member(ScriptedClient leader, string name)
    {
        var member = EnterZone(name);
        Assert.Equal(eCommonResult.Success, Invite(leader, name));
        Assert.Equal(ePartyReply.Yes, member.Ask<SC_PartyResult>(new CS_PartyInviteReply { inviterName = leader.Player.Name }).reply);
        return member;
    }

    /// <summary>
    /// A party has four seats, and an open invitation takes one: Alice, Bob, Cleo and Dora fill it
    /// although only two have joined, so Egon is turned away. The order of the calls matters,
    /// because each result depends on the seats and invitations left by the earlier ones.
    /// </summary>
    [Fact]
    public void Party_invitations_reserve_seats_and_only_the_leader_can_send_them()
    {
        var alice = Leader();
        var bob = Member(alice, "Bob");
        var cleo = EnterZone("Cleo");
        EnterZone("Dora");
        EnterZone("Egon");
        Assert.Equal(eCommonResult.DontHavePermissionPartyCommand, Invite(bob, "Cleo"));
        Assert.Equal(eCommonResult.DontHaveParty, Invite(cleo, "Dora"));
        Assert.Equal(eCommonResult.CannotFindUser, Invite(alice, "Nobody"));
        Assert.Equal(eCommonResult.CannotFindUser, Invite(alice, "Alice"));
        Assert.Equal(eCommonResult.HaveParty, Invite(alice, "Bob"));
        Assert.Equal(eCommonResult.Success, Invite(alice, "Cleo"));
        Assert.Equal(eCommonResult.OtherPartyJoinWating, Invite(alice, "Cleo"));
        Assert.Equal(eCommonResult.Success, Invite(alice, "Dora"));
        Assert.Equal(eCommonResult.MaxPartyMember, Invite(alice, "Egon"));
        Assert.Equal(eCommonResult.DontHavePermissionPartyCommand, bob.Ask<SC_PartyCommand>(new CS_PartyCommand { targetName = "Alice" }).result);

        // After 26 seconds the invitations to Cleo and Dora have expired. Cleo's late acceptance
        // finds no party, and the seats are free again for Egon.
        Pass(26);
        Assert.Equal(eCommonResult.CannotFindParty, cleo.Ask<SC_PartyResult>(new CS_PartyInviteReply { inviterName = "Alice" }).result);
        Assert.Equal(eCommonResult.Success, Invite(alice, "Egon"));
    }

    [Fact]
    public void A_player_alone_in_a_party_can_join_another_one()
    {
        var alice = Leader();
        var bob = EnterZone("Bob");
        bob.Ask<SC_PartyResult>(new CS_PartyCreate());
        EnterZone("Cleo");
        Invite(bob, "Cleo");
        // Bob cannot be invited while his own invitation to Cleo is open.
        Assert.Equal(eCommonResult.HaveParty, Invite(alice, "Bob"));
        Pass(26);
        Assert.Equal(eCommonResult.Success, Invite(alice, "Bob"));
        Assert.Equal(ePartyReply.Yes, bob.Ask<SC_PartyResult>(new CS_PartyInviteReply { inviterName = "Alice" }).reply);
        // Bob's own party is given up, and he sits behind Alice because members are listed in the
        // order of joining.
        Assert.Equal(["Alice", "Bob"], Servers.Game.Parties.Of(bob.Player)!.Members.Select(member => member.Name));
    }

    [Theory]
    [InlineData("he refuses")]
    [InlineData("it is taken back")]
    [InlineData("nobody answers")]
    [InlineData("the inviter leaves")]
    [InlineData("he founds another")]
    [InlineData("he travels")]
    public void A_party_of_one_is_kept_if_an_invitation_to_another_party_fails(string because)
    {
        var alice = Leader();
        var bob = EnterZone("Bob");
        bob.Ask<SC_PartyResult>(new CS_PartyCreate());
        // Free differs from the rule of a new party, which is Sequence, so the last assertion can
        // tell the restored party from a fresh one.
        bob.Send(new CS_PartyCommand { cmdType = ePartyCommandType.PartyTypeChange, itemDistribution = ePartyItemDistribution.Free });
        Invite(alice, "Bob");
        // The invitation already takes Bob out of his party of one, before he answers. The server
        // therefore has to bring that party back in every case below.
        Assert.Null(Servers.Game.Parties.Of(bob.Player));
        // Drops the messages about the old party, so that the search below finds only what Bob is
        // told after the invitation.
        bob.Received.Clear();
        switch (because)
        {
            case "he refuses": bob.Send(new CS_PartyInviteReply { inviterName = "Alice", reply = ePartyReply.No }); break;
            case "it is taken back": alice.Send(new CS_PartyInviteCancel { inviteeName = "Bob" }); break;
            case "nobody answers": Pass(26); break;
            case "the inviter leaves": alice.Cut(); break;
            case "he founds another": bob.Send(new CS_PartyCreate()); break;
            case "he travels": bob.ChangeZone(); break;
        }
        Pass(0.1);
        Assert.Equal("Bob", Servers.Game.Parties.Of(bob.Player)?.Leader?.Name);
        // The party can reach Bob in a party result or, as after a change of zone, in the
        // community info. The last one that is not null is what his client ends up with, and Last
        // throws if he was told nothing.
        var told = bob.Received.Select(static message => (message as SC_PartyResult)?.party ?? (message as SC_Character_CommunityInfo)?.party)
            .Last(static party => party is not null)!;
        // Founding another party replaces the old one, so its rule is the default again; the other
        // five cases keep the rule that Bob had chosen.
        var rule = because == "he founds another" ? ePartyItemDistribution.Sequence : ePartyItemDistribution.Free;
        Assert.Equal((Servers.Game.Parties.Of(bob.Player)!.Id, rule), (told.partyId, told.itemDistribution));
    }

    /// <summary>
    /// Bob sends the same No both times. At 5 seconds Alice hears No, but at 20.1 seconds the
    /// server reports TimeOut to her. Either way the invitation is closed, and she can invite him
    /// again at once.
    /// </summary>
    [Theory]
    [InlineData(5, ePartyReply.No)]
    [InlineData(20.1, ePartyReply.TimeOut)]
    public void Refusing_a_party_invitation_counts_as_a_timeout_after_twenty_seconds(double seconds, ePartyReply heard)
    {
        var alice = Leader();
        var bob = EnterZone("Bob");
        Invite(alice, "Bob");
        Pass(seconds);
        bob.Ask<SC_PartyResult>(new CS_PartyInviteReply { inviterName = "Alice", reply = ePartyReply.No });
        Assert.Equal(heard, alice.Take<SC_PartyInviteReplied>().reply);
        Assert.Equal(eCommonResult.Success, Invite(alice, "Bob"));
    }

    [Fact]
    public void A_party_gets_a_new_leader_a_minute_after_its_leader_disconnects()
    {
        var alice = Leader();
        var bob = Member(alice, "Bob");
        // Gives the party a dungeon, so that the notices can prove that a change of leader does
        // not lose it.
        Servers.Run(() => Servers.Game.Parties.Of(bob.Player)!.SetDungeon(4));
        alice.Cut();
        Pass(61);
        // The order counts: the members hear first that Alice has left and then that Bob leads,
        // and both notices carry dungeon 4.
        var notices = bob.Received.OfType<SC_PartyInfoChange>().TakeLast(2).Select(notice => (notice.partyInfoType, notice.targetName, notice.dungeonZoneId));
        Assert.Equal([(ePartyInfoType.MemberLeave, "Alice", 4), (ePartyInfoType.ChiefChanged, "Bob", 4)], notices);
    }

    [Fact]
    public void A_party_leader_keeps_the_lead_after_a_reconnect_but_not_after_a_logout()
    {
        var alice = Leader();
        var bob = Member(alice, "Bob");
        var party = Servers.Game.Parties.Of(bob.Player)!;
        alice.Cut();
        Pass(30);
        var notice = bob.Take<SC_PartyInfoChange>();
        // While Alice is disconnected she keeps her seat, and the others see her in zone 0.
        Assert.Equal((ePartyInfoType.MemberZoneChange, "Alice", 0), (notice.partyInfoType, notice.targetName, Assert.Single(notice.updatedCharacter).zoneId));
        var again = Connect(Servers.Game.Port);
        var loginId = Servers.Accounts.FindCharacter(alice.CharacterId)!.Value.Account.LoginId;
        // The session key of the cut connection lets a new connection take over the same character
        // within the minute of grace.
        again.Ask<SC_LoginFastGameServer>(new CS_LoginFastGameServer { loginId = loginId, sessionKey = alice.SessionKey });
        again.Ask<SC_ZoneEnter>(new CS_ZoneEnter());
        // Runs past the minute counted from the disconnection, which would remove Alice if her
        // return had not stopped it.
        Pass(61);
        Assert.Equal(["Alice", "Bob"], party.Members.Select(member => member.Name));
        Assert.True(party.Leader == party.Members.First());
        Assert.True(party.Leader.IsInZone);

        // A deliberate logout gives up the seat at once, without the minute that a lost connection
        // gets.
        again.Send(new CS_CHANNEL_LOGOUT { logoutType = eChannelLogoutType.ChannelLogout });
        Pass(1);
        Assert.Equal("Bob", Assert.Single(party.Seats).Name);
    }

    [Fact]
    public void Only_a_connected_member_can_become_the_party_leader()
    {
        var alice = Leader();
        var bob = Member(alice, "Bob");
        var cleo = Member(alice, "Cleo");
        var party = Servers.Game.Parties.Of(alice.Player)!;
        bob.Cut();
        Assert.Equal(eCommonResult.CannotFindUser, alice.Ask<SC_PartyCommand>(new CS_PartyCommand { cmdType = ePartyCommandType.ChiefChange, targetName = "Bob" }).result);
        Assert.Equal("Alice", party.Leader!.Name);
        alice.Ask<SC_PartyLeave>(new CS_PartyLeave());
        // Seats still counts the disconnected Bob, but the lead skips him and goes to Cleo.
        Assert.Equal(("Cleo", 2), (party.Leader.Name, party.Seats.Count));
        cleo.Ask<SC_PartyLeave>(new CS_PartyLeave());
        // With nobody connected the party has no leader, yet it lives on until Bob's minute is
        // over.
        Assert.Equal((null, "Bob"), (party.Leader, Assert.Single(party.Seats).Name));
        Pass(61);
        Assert.Empty(party.Seats);
    }

    [Fact]
    public void Party_chat_reaches_the_members_only()
    {
        var alice = Leader();
        var bob = Member(alice, "Bob");
        var cleo = EnterZone("Cleo");
        alice.Send(new CS_Chat { type = eChatType.Party, chat = "psst" });
        Pass(0.2);
        Assert.Equal("psst", bob.Take<SC_Chat>().chat);
        Assert.Empty(cleo.Received.OfType<SC_Chat>());
        Assert.Equal(eCommonResult.DontHaveParty, cleo.Ask<SC_Chat>(new CS_Chat { type = eChatType.Party, chat = "me too" }).result);
    }

    /// <summary>
    /// Two members turn 1000 experience into 1100, so each gets 550. Gold is split evenly with the
    /// odd coin going to the first: 11 becomes 6 and 5. Of four potions, Sequence deals two to each
    /// member, while Free leaves all four to the killer.
    /// </summary>
    [Theory]
    [InlineData(ePartyItemDistribution.Sequence, 2)]
    [InlineData(ePartyItemDistribution.Free, 4)]
    public void A_party_splits_experience_and_gold_and_distributes_items_by_its_rule(ePartyItemDistribution rule, int itemsOfKiller)
    {
        // Slime and Potion may share a number because one is used to spawn a monster and the other
        // as an item id.
        const int Slime = 1001, Potion = 1001, Gold = 1;
        var alice = Leader();
        var bob = Member(alice, "Bob");
        alice.Ask<SC_PartyCommand>(new CS_PartyCommand { cmdType = ePartyCommandType.PartyTypeChange, itemDistribution = rule });
        Servers.Run(() =>
        {
            var kill = new Kill(alice.Player.Zone.Spawn(Slime, alice.Actor.Position), alice.Player);
            // Replaces the killer's reward with known amounts; Share then spreads it and adds a
            // reward for each member who is entitled to one.
            kill.Rewards[0] = new KillReward(alice.Player) { Exp = 1000, Loot = [new(Gold, 11), new(Potion, 1), new(Potion, 1), new(Potion, 1), new(Potion, 1)] };
            PartyLoot.Share(kill);
            Assert.Equal([(alice.Player, 550L), (bob.Player, 550L)], kill.Rewards.Select(reward => (reward.Player, reward.Exp)));
            Assert.Equal([6L, 5L], kill.Rewards.Select(reward => reward.Loot.Single(item => item.itemId == Gold).count));
            Assert.Equal([itemsOfKiller, 4 - itemsOfKiller], kill.Rewards.Select(reward => reward.Loot.Count(item => item.itemId == Potion)));

            // A member more than 60 metres from the victim gets no reward.
            kill = new Kill(alice.Player.Zone.Spawn(Slime, bob.Actor.Position + new Vector3(61, 0, 0)), alice.Player);
            PartyLoot.Share(kill);
            Assert.Equal(alice.Player, Assert.Single(kill.Rewards).Player);

            // A dead member gets no reward.
            Servers.Game.Fight.Slay(bob.Actor, killer: null);
            kill = new Kill(kill.Victim, alice.Player);
            PartyLoot.Share(kill);
            Assert.Equal(alice.Player, Assert.Single(kill.Rewards).Player);
        });
    }
}
