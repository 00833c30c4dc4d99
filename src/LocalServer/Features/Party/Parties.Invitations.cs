using VYRShareLib;

namespace LocalServer;

// Handles party invitations. An open invitation reserves a slot in the party.
public sealed partial class Parties
{
    // Clients refuse an unanswered invitation after AnswerSeconds (their maxWaitTimeForInvite). The server withdraws it after InvitationSeconds.
    const double InvitationSeconds = 25, AnswerSeconds = 20;

    /// <param name="Due">when the time to answer ends, in <see cref="ServerClock.Seconds"/></param>
    /// <param name="RuleOfLeftParty">loot rule of the party that the invitee left; null if he had none</param>
    sealed record Invitation(PlayerParty Party, Player Inviter, Player Invitee, string InviteeName, double Due, ePartyItemDistribution? RuleOfLeftParty);

    readonly List<Invitation> _invitations = [];

    internal int FreeSeats(PlayerParty party) => PlayerParty.MostMembers - party.Seats.Count - _invitations.Count(open => open.Party == party);

    SC_PartyInvite Invite(Player player, CS_PartyInvite request)
    {
        if (Of(player) is not { } party)
            return new() { result = eCommonResult.DontHaveParty };
        if (party.Leader != player)
            return new() { result = eCommonResult.DontHavePermissionPartyCommand };
        var invitee = _server.FindPlayer(player.ServerGroupId, request.inviteeName);
        if (invitee is not { IsInWorld: true } || invitee == player || invitee.Character.Blocked.Contains(player.Id))
            return new() { result = eCommonResult.CannotFindUser };
        var own = Of(invitee);
        // Lets an invitee leave a party in which he is alone, so that two such players can join each other.
        var mayLeaveOwn = own is null or { Seats.Count: 1, DungeonZoneId: 0 };
        if (!mayLeaveOwn || _invitations.Exists(open => open.Party == own))
            return new() { result = eCommonResult.HaveParty };
        if (FreeSeats(party) <= 0)
            return new() { result = eCommonResult.MaxPartyMember };
        if (player.Zone.Row.IsColosseumDungeon() || invitee.Zone.Row.IsColosseumDungeon())
            return new() { result = eCommonResult.CanNotActionPartyInColosseum };
        var isInManorBattle = player.Zone.ManorBattle is not null || invitee.Zone.ManorBattle is not null;
        if (isInManorBattle && player.Actor.Ai.guildId != invitee.Actor.Ai.guildId)
            return new() { result = eCommonResult.ManorScrambledCannotAnotherGuild };
        if (party.DungeonZoneId != 0 || invitee.Zone.Row.IsInstanceDungeon())
            return new() { result = eCommonResult.CanNotInvitePartyInInstanceDun };
        if (_invitations.Exists(other => other.Invitee == invitee))
            return new() { result = eCommonResult.OtherPartyJoinWating };

        // Removes the invitee from his own party, because clients show invitations only to players without a party.
        Remove(invitee);
        var invitation = new Invitation(party, player, invitee, invitee.Name, Due: _server.Clock.Seconds + AnswerSeconds, RuleOfLeftParty: own?.Rule);
        _invitations.Add(invitation);
        // Withdraws an unanswered invitation. Normally the invitee's client has refused it after AnswerSeconds.
        _server.Schedule.After(InvitationSeconds, () =>
        {
            var isOpen = _invitations.Exists(open => ReferenceEquals(open, invitation));
            if (isOpen)
                Withdraw(invitation);
        });
        // Sends the inviter's real name, because the request's display name could be false.
        invitee.Send(new SC_PartyInvited { partyDisplay = party.DescribeToStrangers(), inviterName = player.Name, inviterLevel = player.Character.Info.level });
        var info = invitee.Character.Info;
        return new()
        {
            inviteeName = invitee.Name, inviteeDisplayName = request.inviteeDisplayName, inviteeLevel = info.level, inviteeCharId = info.characterId,
            inviteeLenaLevel = invitee.Actor.Ai.lenaLevel,
        };
    }

    SC_PartyInviteCancel Cancel(Player player, CS_PartyInviteCancel request)
    {
        var notice = new SC_PartyInviteCancel { inviteeName = request.inviteeName, inviteeCharGuId = request.inviteeCharGuId };
        var invitation = _invitations.Find(open => open.Inviter == player && open.InviteeName == request.inviteeName);
        if (invitation is not null)
        {
            _invitations.Remove(invitation);
            invitation.Invitee.Send(notice);
            RestorePartyLeftForInvitation(invitation);
        }
        return notice;
    }

    void Answer(Player player, CS_PartyInviteReply request)
    {
        var accepts = request.reply == ePartyReply.Yes;
        var invitation = _invitations.Find(open => open.Invitee == player && open.Inviter.Name == request.inviterName);
        if (invitation is null)
        {
            if (accepts)
                player.Send(new SC_PartyResult { result = eCommonResult.CannotFindParty });
            return;
        }
        _invitations.Remove(invitation);
        // Treats a late No as a timeout, because the invitee's client sends it automatically.
        var refusal = _server.Clock.Seconds < invitation.Due ? ePartyReply.No : ePartyReply.TimeOut;
        invitation.Inviter.Send(new SC_PartyInviteReplied { reply = accepts ? ePartyReply.Yes : refusal, inviteeName = player.Name });
        if (!accepts)
        {
            player.Send(new SC_PartyResult { type = ePartyJoinType.Invited, reply = ePartyReply.No });
            RestorePartyLeftForInvitation(invitation);
            return;
        }
        // Adds the player to the party, which still has the slot that the invitation reserved.
        Add(invitation.Party, player);
    }

    void DropInvitationsOf(Player player) => WithdrawAll(open => open.Inviter == player || open.Invitee == player);

    void WithdrawAll(Predicate<Invitation> which)
    {
        foreach (var invitation in _invitations.FindAll(which))
            Withdraw(invitation);
    }

    void Withdraw(Invitation invitation)
    {
        _invitations.Remove(invitation);
        var notice = new SC_PartyInviteCancel { inviteeName = invitation.InviteeName };
        invitation.Inviter.Send(notice);
        invitation.Invitee.Send(notice);
        RestorePartyLeftForInvitation(invitation);
    }

    void RestorePartyLeftForInvitation(Invitation invitation)
    {
        if (invitation is { RuleOfLeftParty: { } rule, Invitee: { IsInWorld: true } player } && Of(player) is null)
            FormParty(player, rule);
    }
}
