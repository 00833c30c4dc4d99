using VYRShareLib;

namespace LocalServer;

/// <summary>Who is in which party. A party of one stays, until that one leaves.</summary>
public sealed partial class Parties
{
    const double ReportEvery = 1;

    /// <summary>So long does the seat of one whose connection was lost wait for him.</summary>
    const double SeatSeconds = 60;

    readonly GameServer _server;
    readonly Dictionary<long, PlayerParty> _byMember = [];
    int _lastId;

    public Parties(GameServer server)
    {
        _server = server;
        server.InZone<CS_PartyCreate>(Create);
        server.InZone<CS_PartyCommand, SC_PartyCommand>((player, request) => new() { result = Command(player, request) });
        server.On<CS_PartyLeave, SC_PartyLeave>(Leave);
        server.InZone<CS_PartyInvite, SC_PartyInvite>(Invite);
        server.On<CS_PartyInviteCancel, SC_PartyInviteCancel>(Cancel);
        server.On<CS_PartyInviteReply>(Answer);

        server.Introducing += (player, message) => message.party = Of(player)?.Describe() ?? message.party;
        server.World.Creating += actor => actor.Ai.SetPartyId(actor.Player is { } player ? Of(player)?.Id ?? 0 : 0);
        server.World.Spawned += player =>
        {
            server.Introduce(player);
            Of(player)?.Announce(ePartyInfoType.MemberZoneChange, player);
        };
        server.World.Leaving += DropInvitationsOf;
        server.WentOnline += SitDownAgain;
        server.WentOffline += player =>
        {
            if (IsCutOff(player)) KeepSeat(player);
            else Remove(player);
        };
        server.Deeds.On(DeedKind.ReachedLevel, deed => Of(deed.Player)?.Announce(ePartyInfoType.MemberLevelUp, deed.Player));
        server.Chat.Audiences[eChatType.Party] = player => Of(player)?.Members;
        server.Fight.Sharing += Spoils.Share;
        Companions.Register(server, this);
    }

    /// <summary>Someone is in a party now; its founder too.</summary>
    public event Action<PlayerParty, Player>? Joined;

    /// <summary>Someone is out of a party, for whatever reason. With the last one the party has ended.</summary>
    public event Action<PlayerParty, Player>? Left;

    public PlayerParty? Of(Player player) => player.Session?.Character is null ? null : _byMember.GetValueOrDefault(player.Id);

    /// <summary>Makes someone who has no party the leader of a new one.</summary>
    public PlayerParty Found(Player player)
    {
        var party = new PlayerParty(++_lastId, player);
        Seat(party, player);
        Watch(party);
        player.Send(new SC_PartyResult { type = ePartyJoinType.Create, party = party.Describe() });
        return party;
    }

    /// <summary>Puts someone who has no party into one that has room, and tells everyone.</summary>
    public void Add(PlayerParty party, Player player, ePartyJoinType how = ePartyJoinType.Invited)
    {
        party.Announce(ePartyInfoType.NewMemberJoined, player);
        Seat(party, player);
        player.Send(new SC_PartyResult { type = how, party = party.Describe() });
        foreach (var member in party.Seats.Count == 2 ? party.Seats : [player]) _server.Deeds.Report(member, DeedKind.JoinedParty, 0);
    }

    /// <summary>Takes someone out of its party, if it has one. A leader's place goes to the next real player, or else to the next member.</summary>
    public void Remove(Player player, ePartyInfoType why = ePartyInfoType.MemberLeave)
    {
        if (Of(player) is not { } party) return;
        party.Announce(why, player);
        party.Seats.Remove(player);
        _byMember.Remove(player.Id);
        ShowPartyId(player, 0);
        DropInvitationsOf(player);
        if (party.Leader == player && party.Seats.Count > 0) Promote(party, party.Seats.Find(member => member.Resident is null) ?? party.Seats[0]);
        Left?.Invoke(party, player);
    }

    /// <summary>He has neither signed out nor gone back to the lobby.</summary>
    static bool IsCutOff(Player player) =>
        player is { Resident: null, Session: { ZoneId: not 0 } session } && player.Servers.Keys.Find(session.Key, session.Account.LoginId) == session;

    void KeepSeat(Player player)
    {
        if (Of(player) is not { } party) return;
        // His session goes on with whom he chooses next.
        player.Session = new GameSession("", player.Account, player.Session!.Group) { Character = player.Character };
        _server.Schedule.After(SeatSeconds, () =>
        {
            if (party.Seats.Contains(player)) Remove(player);
        });
    }

    /// <summary>Who comes back after a lost connection is another <see cref="Player"/>.</summary>
    void SitDownAgain(Player player)
    {
        if (Of(player) is not { } party || party.Seats.FindIndex(member => member.Id == player.Id) is var seat && party.Seats[seat] == player) return;
        if (party.Leader == party.Seats[seat]) party.Leader = player;
        party.Seats[seat] = player;
    }

    static void ShowPartyId(Player player, int partyId)
    {
        if (!player.IsInZone) return;
        player.Actor.Ai.SetPartyId(partyId);
        player.Actor.Changed(eDirtyFlag.Party);
        if (player.IsAround) player.Send(new SC_ChangeEquip { equipType = eEquipSlot.Party, equipId = partyId });
    }

    void Create(Player player, CS_PartyCreate request)
    {
        if (Of(player) is not null) player.Send(new SC_PartyResult { result = eCommonResult.HaveParty });
        else if (player.Zone.Row.IsColosseumDungeon()) player.Send(new SC_PartyResult { result = eCommonResult.CanNotActionPartyInColosseum });
        else Found(player);
    }

    SC_PartyLeave Leave(Player player, CS_PartyLeave request)
    {
        // Clients say it at the end of a raid without looking whether they have a party.
        Remove(player);
        return new() { leaverName = player.Session?.Character?.Info.name };
    }

    eCommonResult Command(Player player, CS_PartyCommand request)
    {
        if (Of(player) is not { } party) return eCommonResult.DontHaveParty;
        if (party.Leader != player) return eCommonResult.DontHavePermissionPartyCommand;
        var target = party.Seats.Find(member => member != player && member.Name == request.targetName);
        switch (request.cmdType)
        {
            case ePartyCommandType.KickMember when target is not null && party.DungeonZoneId == 0:
                Remove(target, ePartyInfoType.MemberKicked);
                return eCommonResult.Success;
            case ePartyCommandType.ChiefChange when target is not null:
                DropInvitationsOf(player);
                Promote(party, target);
                return eCommonResult.Success;
            case ePartyCommandType.PartyTypeChange when request.itemDistribution != ePartyItemDistribution.None:
                party.Rule = request.itemDistribution;
                party.Announce(ePartyInfoType.PartyTypeChanged);
                return eCommonResult.Success;
            default:
                return eCommonResult.InvalidPartyInfo;
        }
    }

    static void Promote(PlayerParty party, Player leader)
    {
        party.Leader = leader;
        party.Announce(ePartyInfoType.ChiefChanged, leader);
    }

    void Seat(PlayerParty party, Player player)
    {
        DropInvitationsOf(player);
        party.Seats.Add(player);
        _byMember.Add(player.Id, party);
        ShowPartyId(player, party.Id);
        Joined?.Invoke(party, player);
    }

    void Watch(PlayerParty party) => _server.Schedule.After(ReportEvery, () =>
    {
        if (party.Seats.Count == 0) return;
        Watch(party);
        if (party.Seats.Count > 1) party.ReportHealth();
        Companions.Think(party, isExpecting: _invitations.Exists(invitation => invitation.Party == party));
    });
}
