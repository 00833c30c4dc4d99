using VYRShareLib;

namespace LocalServer;

/// <summary>Creates parties, and adds and removes their members. A party of one continues until its member leaves.</summary>
public sealed partial class Parties
{
    const double TickSeconds = 1;

    /// <summary>Seconds for which a disconnected member keeps his seat in the party.</summary>
    internal const double SeatSeconds = 60;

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
        server.World.Creating += actor =>
        {
            var party = actor.Player is { } player ? Of(player) : null;
            actor.Ai.SetPartyId(party?.Id ?? 0);
        };
        server.World.Spawned += player =>
        {
            server.Introduce(player);
            AnnounceMember(player, ePartyInfoType.MemberZoneChange);
        };
        server.World.Leaving += DropInvitationsOf;
        server.WentOnline += player => SeatOf(player)?.Player = player;
        server.WentOffline += player =>
        {
            if (player.IsCutOff)
                KeepSeat(player);
            else
                Remove(player);
        };
        server.PlayerEvents.On(PlayerEventKind.ReachedLevel, playerEvent => AnnounceMember(playerEvent.Player, ePartyInfoType.MemberLevelUp));
        server.Chat.Audiences[eChatType.Party] = player => Of(player)?.Members;
        server.Fight.SharingRewards += PartyLoot.Share;
        PartyBots.Register(server, this);
    }

    /// <summary>Raised when a player joined a party, or created one.</summary>
    public event Action<PlayerParty, Player>? Joined;

    /// <summary>Raised when a member has left a party, for any reason.</summary>
    public event Action<PlayerParty, PartySeat>? Left;

    public PlayerParty? Of(Player player) => player.Session?.Character is null ? null : _byMember.GetValueOrDefault(player.Id);

    /// <summary>Creates a party whose leader is <paramref name="player"/>, who must have no party.</summary>
    public PlayerParty FormParty(Player player, ePartyItemDistribution rule = ePartyItemDistribution.Sequence)
    {
        var seat = new PartySeat(player);
        _lastId++;
        var party = new PlayerParty(_lastId, seat) { Rule = rule };
        TakeSeat(party, seat);
        UpdatePeriodically(party);
        player.Send(new SC_PartyResult { type = ePartyJoinType.Create, party = party.Describe() });
        return party;
    }

    /// <summary>Adds a player who has no party. The party must have a free seat.</summary>
    public void Add(PlayerParty party, Player player, ePartyJoinType how = ePartyJoinType.Invited)
    {
        var seat = new PartySeat(player);
        // Announces the new member before TakeSeat, so that he does not get the notice himself.
        party.Announce(ePartyInfoType.NewMemberJoined, seat);
        TakeSeat(party, seat);
        player.Send(new SC_PartyResult { type = how, party = party.Describe() });
        var newlyTogether = party.Seats.Count == 2 ? party.Members : [player];
        foreach (var member in newlyTogether)
            _server.PlayerEvents.Report(member, PlayerEventKind.JoinedParty, id: 0);
    }

    /// <summary>Removes a player from its party, if it has one.</summary>
    public void Remove(Player player, ePartyInfoType why = ePartyInfoType.MemberLeave)
    {
        if (Of(player) is { } party)
            Remove(party, party.SeatOf(player.Id)!, why);
    }

    /// <summary>Removes a member. If he was the leader, another member becomes the leader.</summary>
    void Remove(PlayerParty party, PartySeat seat, ePartyInfoType why = ePartyInfoType.MemberLeave)
    {
        // Withdraws the member's sent invitations before he leaves the party. Otherwise, his client would mistake them for received ones.
        WithdrawAll(invitation => invitation.Inviter == seat.Player);
        party.Announce(why, seat);
        party.Remove(seat);
        _byMember.Remove(seat.Id);
        if (seat.Player is { } player)
            SetPartyId(player, partyId: 0);
        if (party.LeaderSeat == seat && party.Seats.Count > 0)
            Promote(party, party.Seats.MinBy(LeadOrder)!);
        Left?.Invoke(party, seat);

        static int LeadOrder(PartySeat next)
        {
            if (next.IsBot)
                return 2;
            return next.Player is null ? 1 : 0;
        }
    }

    PartySeat? SeatOf(Player player) => Of(player)?.SeatOf(player.Id);

    void KeepSeat(Player player)
    {
        if (Of(player) is not { } party || party.SeatOf(player.Id) is not { } seat)
            return;
        seat.Player = null;
        seat.WaitsUntil = _server.Clock.Seconds + SeatSeconds;
        party.Announce(ePartyInfoType.MemberZoneChange, seat);
        _server.Schedule.After(SeatSeconds, () =>
        {
            var hasExpired = seat.Player is null && _server.Clock.Seconds >= seat.WaitsUntil;
            if (hasExpired && party.Seats.Contains(seat))
                Remove(party, seat);
        });
    }

    void AnnounceMember(Player about, ePartyInfoType what) => Of(about)?.Announce(what, SeatOf(about));

    static void SetPartyId(Player player, int partyId)
    {
        if (!player.IsInZone)
            return;
        player.Actor.Ai.SetPartyId(partyId);
        player.Actor.MarkChanged(eDirtyFlag.Party);
        // Sends the party's id in the equipment slot Party, where the client expects it.
        if (player.IsInWorld)
            player.Send(new SC_ChangeEquip { equipType = eEquipSlot.Party, equipId = partyId });
    }

    void Create(Player player, CS_PartyCreate request)
    {
        if (Of(player) is not null)
            player.Send(new SC_PartyResult { result = eCommonResult.HaveParty });
        else if (player.Zone.Row.IsColosseumDungeon())
            player.Send(new SC_PartyResult { result = eCommonResult.CanNotActionPartyInColosseum });
        else
            FormParty(player);
    }

    SC_PartyLeave Leave(Player player, CS_PartyLeave request)
    {
        // Removes the player from his party, if any. Clients also send CS_PartyLeave when he leaves a dungeon without a party.
        Remove(player);
        return new() { leaverName = player.Session?.Character?.Info.name };
    }

    eCommonResult Command(Player player, CS_PartyCommand request)
    {
        if (Of(player) is not { } party)
            return eCommonResult.DontHaveParty;
        if (party.Leader != player)
            return eCommonResult.DontHavePermissionPartyCommand;
        var target = party.Seats.FirstOrDefault(seat => seat.Player != player && seat.Name == request.targetName);
        switch (request.cmdType)
        {
            case ePartyCommandType.KickMember when target is not null && party.DungeonZoneId == 0:
                Remove(party, target, ePartyInfoType.MemberKicked);
                return eCommonResult.Success;
            case ePartyCommandType.ChiefChange when target is { Player.IsInWorld: true }:
                DropInvitationsOf(player);
                Promote(party, target);
                return eCommonResult.Success;
            case ePartyCommandType.ChiefChange when target is not null:
                return eCommonResult.CannotFindUser;
            case ePartyCommandType.PartyTypeChange when request.itemDistribution != ePartyItemDistribution.None:
                party.Rule = request.itemDistribution;
                party.Announce(ePartyInfoType.PartyTypeChanged);
                return eCommonResult.Success;
            default:
                return eCommonResult.InvalidPartyInfo;
        }
    }

    static void Promote(PlayerParty party, PartySeat leader)
    {
        party.LeaderSeat = leader;
        party.Announce(ePartyInfoType.ChiefChanged, leader);
    }

    void TakeSeat(PlayerParty party, PartySeat seat)
    {
        var player = seat.Player!;
        party.Add(seat);
        _byMember.Add(seat.Id, party);
        DropInvitationsOf(player);
        SetPartyId(player, party.Id);
        Joined?.Invoke(party, player);
    }

    /// <summary>Sends the members' health and runs the party's bots, every <see cref="TickSeconds"/> until the party is empty.</summary>
    void UpdatePeriodically(PlayerParty party) => _server.Schedule.After(TickSeconds, () =>
    {
        if (party.Seats.Count == 0)
            return;
        UpdatePeriodically(party);
        if (party.Seats.Count > 1)
            party.ReportHealth();
        PartyBots.Tick(party, hasInvited: _invitations.Exists(invitation => invitation.Party == party));
    });
}
