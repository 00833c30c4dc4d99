using VYRShareLib;

namespace LocalServer;

/// <summary>Bots in a party: they answer invitations, follow its first real player, also into other zones, and fight what the party fights.</summary>
static class PartyBots
{
    /// <summary>How near they keep, and from how far they give up a fight or a walk to catch up.</summary>
    const float Near = 4, Leash = 30, Lost = 70;

    /// <summary>How far from the one whom they follow they look for prey, once he has stood idle for so many seconds.</summary>
    const float Sight = 20;
    const int Patience = 5;

    /// <summary>The seconds after which one who was left behind comes after.</summary>
    const int TravelSeconds = 8;

    public static void Register(GameServer server, Parties parties)
    {
        server.BotPlayers.On<SC_PartyInvited>((botPlayer, invitation) =>
        {
            if (botPlayer.Card.Attitude == BotAttitude.Silent)
                return;
            var accepts = server.FindPlayer(botPlayer.Player.ServerGroupId, invitation.inviterName) is { } inviter && IsWilling(botPlayer, inviter);
            botPlayer.SendRequest(new CS_PartyInviteReply { inviterName = invitation.inviterName, reply = accepts ? ePartyReply.Yes : ePartyReply.No }, BotPlayer.Thinks);
        });
        parties.Joined += (_, player) =>
        {
            if (player.BotPlayer is { } botPlayer)
            {
                botPlayer.Strolls = false;
                botPlayer.Foe = null;
                botPlayer.SecondsAlone = 0;
            }
        };
        parties.Left += (_, seat) => seat.Player?.BotPlayer?.GoHome();
        server.Fight.Struck += (attacker, victim, _) =>
        {
            Rally(parties, attacker, victim);
            Rally(parties, victim, attacker);
        };
    }

    /// <summary>Members of a party can't strike each other: nobody buys off a foe by inviting him.</summary>
    internal static bool IsWilling(BotPlayer botPlayer, Player inviter) => botPlayer.Card.Attitude == BotAttitude.Willing && !(inviter.IsInZone
        && (botPlayer.Foe == inviter.Actor
            || (botPlayer.Player is { IsInZone: true, Zone.Siege: { } battle } && battle.AreFoes(botPlayer.Player.Actor.Ai.guildId, inviter.Actor.Ai.guildId))));

    /// <summary>Once a second. Bots do not keep a party up among themselves.</summary>
    internal static void Think(PlayerParty party, bool isExpecting)
    {
        var guide = party.LeaderSeat.IsBot ? party.Seats.FirstOrDefault(member => !member.IsBot) : party.LeaderSeat;
        for (var seat = party.Seats.Count - 1; seat >= 0; seat--)
        {
            if (party.Seats[seat].Player is not { BotPlayer: { } botPlayer, IsInWorld: true })
                continue;
            if (guide?.Player is { IsInWorld: true } leading)
                Follow(botPlayer, leading.Actor, party, seat);
            else if (guide is null && !isExpecting)
                botPlayer.SendRequest(new CS_PartyLeave());
        }
        // None of them leads a real player.
        if (party.Leader?.BotPlayer is { } host && party.Members.FirstOrDefault(static member => member is { BotPlayer: null, IsInWorld: true }) is { } next)
            host.SendRequest(new CS_PartyCommand { cmdType = ePartyCommandType.ChiefChange, targetName = next.Name }, BotPlayer.Thinks);
        party.IdleSeconds = guide?.Player is { IsInWorld: true, Actor: { IsWalking: false, IsFitToFight: true } } && party.Members.All(static member => member.BotPlayer?.Foe is null)
            ? party.IdleSeconds + 1 : 0;
        if (party.IdleSeconds > Patience)
            Begin(party, guide!.Player!.Actor);
    }

    /// <summary>Whoever assists one of them waits for it to strike first.</summary>
    static void Begin(PlayerParty party, Actor guide)
    {
        if (guide.Zone.Row.IsField() && BotPlayer.FindPrey(guide, other => guide.DistanceTo(other) < Sight) is { } prey)
            Rally(party, prey);
    }

    static void Rally(Parties parties, Actor member, Actor foe)
    {
        if (member.Player is not null && foe.Player is null && parties.Of(member.Player) is { } party)
            Rally(party, foe);
    }

    static void Rally(PlayerParty party, Actor foe)
    {
        foreach (var mate in party.Members)
        {
            if (mate is { IsInWorld: true, BotPlayer: { Foe: null or { IsDead: true } } botPlayer } && mate.Zone == foe.Zone && mate.Actor.DistanceTo(foe) < Leash)
                botPlayer.Foe = foe;
        }
    }

    static void Follow(BotPlayer botPlayer, Actor guide, PlayerParty party, int seat)
    {
        var self = botPlayer.Player.Actor;
        if (self.IsDead || guide.State == eCharacterState.Flight)
            return;
        var distance = self.Zone == guide.Zone ? self.DistanceTo(guide) : float.MaxValue;
        if (distance > Leash)
            botPlayer.Foe = null;
        var keep = Near + seat;
        var isWith = distance <= keep + 1 || botPlayer.Foe is not null || (distance < Lost && botPlayer.WalkTo(guide.Position, keep));
        botPlayer.SecondsAlone = isWith ? 0 : botPlayer.SecondsAlone + 1;
        if (botPlayer.SecondsAlone < TravelSeconds || (!MayEnter(guide.Zone, party) && self.Zone != guide.Zone))
            return;
        botPlayer.SecondsAlone = 0;
        botPlayer.GoTo(Place.Of(guide) with { Scatter = Near });
    }

    static bool MayEnter(Zone zone, PlayerParty party) => !zone.IsInstanced || zone.Id == party.DungeonZoneId;
}
