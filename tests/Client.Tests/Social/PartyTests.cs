/*
 * Plays the party functions of the client against the local server, with neighbours that accept,
 * refuse or ignore invitations and companions that follow the player. Tests act through the party
 * manager, the popup's buttons or injected packets, then let game time pass so that requests and
 * answers can travel. They compare the client's party state with sent packets, messages on screen
 * and, in places, the server's own party data.
 */
using LocalServer;
using Showcase;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class PartyTests : SocialGame
{
    /// <summary>
    /// Skips the first entry of the member list, so the tests compare only the companions.
    /// </summary>
    static IEnumerable<string?> Names => Parties.MyParty!.charDisplayList.Skip(1).Select(member => member.name);

    /// <summary>
    /// The short wait lets each invitation be handled before the next one, which matters because
    /// the first also creates the party.
    /// </summary>
    void Invite(Player other)
    {
        Parties.SendPartyInvite(other.Name, other.Name, other.Id);
        Pass(0.4f);
    }

    [Fact]
    public void The_first_invitation_founds_the_party_and_each_ends_in_its_own_way()
    {
        EnterAlone();
        Player[] others = [Neighbour("Willa"), Neighbour("Rufus", Temper.Refusing), Neighbour("Silas", Temper.Silent), Neighbour("Fifth")];
        Array.ForEach(others, Invite);
        // Three invitations may be open at once, so the fourth is refused with a message and not
        // counted.
        Assert.Equal(Text("UIPartyMsgPartyInvitationCountExceed"), ToastMessage);
        Assert.Equal((ePartyState.Master, 3), (Parties.State, Parties.GetInviteCount()));
        Pass(3);
        Assert.Equal(["Willa"], Names);
        Assert.Equal("Silas", Assert.Single(Parties.listInviteInfo).inviteeName);
        // Silas was invited about 0.8 seconds in, so by now his invitation is almost 23 seconds
        // old. It must have expired, with a single cancellation sent.
        Pass(19);
        Assert.Empty(Parties.listInviteInfo);
        Assert.Single(Sent<CS_PartyInviteCancel>());
    }

    [Fact]
    public void A_failed_creation_forgets_whom_it_was_for()
    {
        EnterAlone();
        var willa = Neighbour("Willa");
        Parties.SendPartyInvite("", willa.Name, willa.Id);
        // The invitation waits for the party to be created. When that fails, it must be dropped
        // and not sent later.
        Receive(new SC_PartyResult { result = eCommonResult.HaveParty });
        Pass(1);
        Assert.Empty(Sent<CS_PartyInvite>());
    }

    [Fact]
    public void The_party_returns_in_the_next_zone_where_a_companion_comes_after_and_fights()
    {
        EnterAlone();
        var willa = Neighbour("Willa");
        Stage.Companion("Willa");
        Play(Stage.Travel(Forest));
        Stage.EmptyZone();
        Pass(1);
        Assert.Equal((true, Parties.MyParty!.partyId), (Parties.IsLeader, Me.GetCharacterAi().partyId));
        // The companion does not travel with the leader: after one second it is still elsewhere,
        // and it arrives within the next ten.
        Assert.NotEqual(Forest, Parties.GetPartyMemberCharacter("Willa")!.zoneId);
        Pass(10);
        Assert.Equal(Forest, Parties.GetPartyMemberCharacter("Willa")!.zoneId);

        var (slime, exp) = (Stage.Spawn(Slime), Player.Character.Info.exp);
        // A single point of damage starts the fight, and the companion is left to finish it. The
        // player must still earn experience.
        Stage.Run(() => Stage.Server.Fight.Hurt(Player.Actor, slime, new ActionResult { actorZID = Player.Actor.Id, amount = 1 }));
        Pass(10);
        Assert.True(slime.IsDead && Player.Character.Info.exp > exp);

        Parties.TryPartyOut(false);
        Pass(3);
        Assert.Equal((false, 0), (Parties.IsParty, Me.GetCharacterAi().partyId));
        Assert.Null(Stage.Server.Parties.Of(willa));
        Assert.NotEqual(Forest, willa.Zone.Id);
    }

    [Fact]
    public void The_leader_changes_the_rule_kicks_and_hands_over()
    {
        EnterAlone();
        foreach (var name in new[] { "Willa", "Wanda" })
            Stage.Companion(Neighbour(name).Name);
        Pass(0.5f);
        var popup = UI.ShowUI<PopupPartyManagement>(UIName.POPUP_PARTY_MANAGEMENT)!;
        // Applying the rule that is already set only shows a message.
        Click("btn_adjust");
        Assert.Equal(Text("UIPartyMsgCheckSameDistributionRules"), ToastMessage);
        Click("btn_random");
        Click("btn_adjust");
        Pass(0.5f);
        Assert.Equal(ePartyItemDistribution.Random, Parties.MyParty!.itemDistribution);

        // Looks the card up anew at each use, since the list changes as members leave.
        ListCardPartySet Card(string name) => popup.GetListPartyCard(Parties.GetPartyMemberCharacter(name)!.charGuId)!;
        Press(Card("Willa"), "btn_assist");
        Assert.True(ZonePlayer.Instance.IsAssisting());
        Press(Card("Willa"), "btn_kick");
        Pass(0.5f);
        Assert.Equal(["Wanda"], Names);
        // Kicking the member one assists must also end the assistance.
        Assert.False(ZonePlayer.Instance.IsAssisting());

        Press(Card("Wanda"), "btn_mandate");
        Pass(0.5f);
        // Shows the popup again so that it reflects the new role: a plain member can neither
        // change the rule nor kick.
        UI.ShowUI(UIName.POPUP_PARTY_MANAGEMENT);
        Assert.Equal(ePartyState.Member, Parties.State);
        Assert.True(popup.GetVisible("obj_disable_ran") && !popup.GetVisible("btn_adjust") && !Card("Wanda").GetVisible("btn_kick"));
    }

    [Fact]
    public void A_request_to_join_rests_for_five_seconds()
    {
        EnterAlone();
        Parties.StartPartyBtnSleep(eSleepType.PartyRequest);
        // Checks at 4.5 and 5.5 seconds, on either side of the limit.
        Pass(4.5f);
        Assert.True(Parties.IsSleepBtn(eSleepType.PartyRequest));
        Pass(1);
        Assert.False(Parties.IsSleepBtn(eSleepType.PartyRequest));
    }
}
