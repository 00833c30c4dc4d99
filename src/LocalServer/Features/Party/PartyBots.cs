using VYRShareLib;

namespace LocalServer;

/// <summary>Controls bots in parties: they follow a real player and attack the party's foes.</summary>
static class PartyBots
{
    /// <summary>Metres that a bot keeps from the player whom it follows. The bot's seat index is added.</summary>
    const float FollowDistance = 4;

    /// <summary>Metres within which bots join a fight.</summary>
    const float FightDistance = 30;

    /// <summary>Metres within which a bot walks to the player whom it follows. From farther away, it teleports.</summary>
    const float WalkDistance = 70;

    /// <summary>Metres around the followed player in which bots look for monsters to attack.</summary>
    const float PreyDistance = 20;

    /// <summary>Seconds for which the party must be idle before its bots attack a monster by themselves.</summary>
    const int IdleSecondsBeforePrey = 5;

    /// <summary>Seconds after which a bot teleports to a followed player whom it cannot reach.</summary>
    const int TravelSeconds = 8;

    public static void Register(GameServer server, Parties parties)
    {
        server.BotPlayers.On<SC_PartyInvited>(AnswerInvitation);
        parties.Joined += (_, player) => StartFollowing(player.BotPlayer);
        parties.Left += (_, seat) => seat.Player?.BotPlayer?.GoHome();
        server.Fight.Struck += (attacker, victim, _) =>
        {
            AttackFoeOf(parties, attacker, victim);
            AttackFoeOf(parties, victim, attacker);
        };
    }

    static void AnswerInvitation(BotPlayer botPlayer, SC_PartyInvited invitation)
    {
        if (botPlayer.Profile.Attitude == BotAttitude.Silent)
            return;
        var inviter = botPlayer.Player.Server.FindPlayer(botPlayer.Player.ServerGroupId, invitation.inviterName);
        var accepts = inviter is not null && IsWilling(botPlayer, inviter);
        var reply = new CS_PartyInviteReply { inviterName = invitation.inviterName, reply = accepts ? ePartyReply.Yes : ePartyReply.No };
        botPlayer.SendRequest(reply, BotPlayer.ReplySeconds);
    }

    static void StartFollowing(BotPlayer? botPlayer)
    {
        if (botPlayer is null)
            return;
        botPlayer.Strolls = false;
        botPlayer.Foe = null;
        botPlayer.SecondsAlone = 0;
    }

    /// <summary>Whether a bot accepts an invitation. Bots refuse their foes.</summary>
    internal static bool IsWilling(BotPlayer botPlayer, Player inviter) => botPlayer.Profile.Attitude == BotAttitude.Willing && !AreFoes(botPlayer, inviter);

    static bool AreFoes(BotPlayer botPlayer, Player inviter)
    {
        if (!inviter.IsInZone)
            return false;
        if (botPlayer.Foe == inviter.Actor)
            return true;
        return botPlayer.Player is { IsInZone: true, Zone.Siege: { } battle } && battle.AreFoes(botPlayer.Player.Actor.Ai.guildId, inviter.Actor.Ai.guildId);
    }

    /// <summary>Runs once a second for each party.</summary>
    internal static void Tick(PlayerParty party, bool hasInvited)
    {
        // Chooses the real player whom the bots follow, preferably the leader.
        var guide = party.LeaderSeat.IsBot ? party.Seats.FirstOrDefault(member => !member.IsBot) : party.LeaderSeat;
        for (var seat = party.Seats.Count - 1; seat >= 0; seat--)
        {
            if (party.Seats[seat].Player is not { BotPlayer: { } botPlayer, IsInWorld: true })
                continue;
            if (guide?.Player is { IsInWorld: true } leading)
                Follow(botPlayer, leading.Actor, party, seat);
            // Bots leave a party without real players, unless an invitation is open.
            else if (guide is null && !hasInvited)
                botPlayer.SendRequest(new CS_PartyLeave());
        }
        // A bot that became the leader passes the lead to a real player.
        if (party.Leader?.BotPlayer is { } host)
        {
            var next = party.Members.FirstOrDefault(static member => member is { BotPlayer: null, IsInWorld: true });
            if (next is not null)
                host.SendRequest(new CS_PartyCommand { cmdType = ePartyCommandType.ChiefChange, targetName = next.Name }, BotPlayer.ReplySeconds);
        }
        var isGuideIdle = guide?.Player is { IsInWorld: true, Actor: { IsWalking: false, IsFitToFight: true } };
        var isIdle = isGuideIdle && party.Members.All(static member => member.BotPlayer?.Foe is null);
        party.IdleSeconds = isIdle ? party.IdleSeconds + 1 : 0;
        if (guide?.Player is { } guidePlayer && party.IdleSeconds > IdleSecondsBeforePrey)
            AttackPrey(party, guidePlayer.Actor);
    }

    /// <summary>Makes the bots attack a monster near <paramref name="guide"/>, the player whom they follow.</summary>
    static void AttackPrey(PlayerParty party, Actor guide)
    {
        if (guide.Zone.Row.IsField() && BotPlayer.FindPrey(guide, other => guide.DistanceTo(other) < PreyDistance) is { } prey)
            Attack(party, prey);
    }

    static void AttackFoeOf(Parties parties, Actor member, Actor foe)
    {
        if (member.Player is not null && foe.Player is null && parties.Of(member.Player) is { } party)
            Attack(party, foe);
    }

    static void Attack(PlayerParty party, Actor foe)
    {
        foreach (var mate in party.Members)
        {
            if (!mate.IsInWorld || mate.BotPlayer is not { } botPlayer)
                continue;
            var isFighting = botPlayer.Foe is { IsDead: false };
            if (!isFighting && mate.Zone == foe.Zone && mate.Actor.DistanceTo(foe) < FightDistance)
                botPlayer.Foe = foe;
        }
    }

    static void Follow(BotPlayer botPlayer, Actor guide, PlayerParty party, int seat)
    {
        var self = botPlayer.Player.Actor;
        if (self.IsDead || guide.State == eCharacterState.Flight)
            return;
        var distance = self.Zone == guide.Zone ? self.DistanceTo(guide) : float.MaxValue;
        if (distance > FightDistance)
            botPlayer.Foe = null;
        var ownDistance = FollowDistance + seat;
        var isWithGuide = distance <= ownDistance + 1 || botPlayer.Foe is not null;
        // Walks to the player if he is near. Bots that cannot walk there may teleport after TravelSeconds.
        if (!isWithGuide && distance < WalkDistance)
            isWithGuide = botPlayer.WalkTo(guide.Position, ownDistance);
        botPlayer.SecondsAlone = isWithGuide ? 0 : botPlayer.SecondsAlone + 1;
        var canJoin = self.Zone == guide.Zone || MayEnter(guide.Zone, party);
        if (botPlayer.SecondsAlone < TravelSeconds || !canJoin)
            return;
        botPlayer.SecondsAlone = 0;
        botPlayer.GoTo(Place.Of(guide) with { Scatter = FollowDistance });
    }

    static bool MayEnter(Zone zone, PlayerParty party) => !zone.IsInstanced || zone.Id == party.DungeonZoneId;
}
