using VYRShareLib;

namespace LocalServer;

/// <summary>Controls the bot guilds on siege days: their bids, and their fighters in battles.</summary>
public sealed class SiegeBots(GameServer server)
{
    const int FightersOfTeam = 5;
    const double BidIntervalSeconds = 20;
    const long OpeningBid = 5000, BlindBid = 8000;
    const float Sight = 12;

    /// <summary>The bot guilds that bid, and the most gold that each bids before the blind phase.</summary>
    static readonly (string Guild, long Budget)[] Bidders = [("Farwind", 15_000), ("Ironoak", 30_000), ("Wardens", 25_000)];

    readonly Dictionary<SavedCastle, double> _nextBid = [];
    readonly Dictionary<SiegeBattle, List<BotPlayer>> _fighters = [];

    /// <summary>Whether bots bid and join battles by themselves. Scripts turn it off to control the bots.</summary>
    public bool ActAlone { get; set; } = true;

    /// <summary>Sends bots of the teams' guilds into the battle, once per battle.</summary>
    public void Muster(SiegeBattle battle)
    {
        if (!_fighters.ContainsKey(battle))
            _fighters[battle] = [.. battle.Teams.SelectMany(team => server.GuildBots.SendFighters(team.Guilds, FightersOfTeam, battle.PostOf(team.Lead.Id)))];
    }

    internal void Tick(SavedCastle castle)
    {
        var mayAct = ActAlone && server.Servers.Options.HasBots;
        if (mayAct && server.PlayersOn(castle.ServerGroupId).Any(player => player.BotPlayer is null))
        {
            if (castle.Battle is { Zone.IsRunning: true } running)
                Muster(running);
            if (server.Clock.Seconds >= _nextBid.GetValueOrDefault(castle))
                Bid(castle);
        }
        if (castle.Battle is not { Zone.IsRunning: true } battle || !_fighters.TryGetValue(battle, out var fighters))
            return;
        foreach (var fighter in fighters.Where(fighter => fighter.Player.IsInWorld && fighter.Player.Zone == battle.Zone && fighter.Player.Actor.IsFitToFight))
            ControlFighter(battle, fighter);
    }

    internal void Dismiss(SiegeBattle battle)
    {
        if (_fighters.Remove(battle, out var fighters))
            fighters.ForEach(GuildBots.Dismiss);
    }

    /// <summary>Lets one bot guild bid. Skips guilds that have bid enough.</summary>
    void Bid(SavedCastle castle)
    {
        var sieges = server.Sieges;
        _nextBid[castle] = server.Clock.Seconds + BidIntervalSeconds;
        var leading = castle.Bids.OrderByDescending(bid => bid.gold).Take(sieges.MaxChallengers(castle)).ToList();
        var isBlind = sieges.IsBlind;
        foreach (var (name, budget) in Bidders)
        {
            if (server.Guilds.Find(castle.ServerGroupId, name) is not { } guild || sieges.CheckBidder(castle, guild).result != eCommonResult.Success)
                continue;
            var own = castle.BidOf(guild.Id) ?? new();
            var hasBidEnough = isBlind ? own.blindGold > 0 : leading.Contains(own);
            if (hasBidEnough)
                continue;
            var gold = Math.Max(sieges.LeastBid(castle, guild.Id), isBlind ? BlindBid : OpeningBid);
            var limit = isBlind ? budget + BlindBid : budget;
            if (own.gold + gold > limit)
                continue;
            var master = server.GuildBots.Wake(guild.Record.masterCharGuId);
            if (master is null)
                continue;

            // Gives the bot the contribution and the gold that the bid requires.
            var member = guild.Member(master.Player.Id)!;
            member.weekContribute = Math.Max(member.weekContribute, castle.Row.possibleBidWeeklyContribution);
            Goods.Give(master.Player, SC_ItemObtain.eObtainType.SiegeWar, CurrencyBalances.ItemOf(eCurrencyType.Gold), gold);
            master.SendRequest(new CS_SiegeBidding { castleId = castle.Id, gold = gold });
            return;
        }
    }

    /// <summary>Chooses a bot's target. Bots without a target walk to the crown's spawner.</summary>
    void ControlFighter(SiegeBattle battle, BotPlayer fighter)
    {
        var self = fighter.Player.Actor;
        var isAttacker = battle.TeamOf(self.Ai.guildId)?.Side == eSiegeTeamType.OffenseTeam;
        var staysInside = self == battle.Holder || (battle.Door is not null && !isAttacker);
        var foe = battle.Zone.Players.Select(player => player.Actor)
            .Where(other => self.DistanceTo(other) < Sight && battle.TeamOf(other.Ai.guildId) is not null && server.Fight.MayAttack(self, other) && CanReach(other))
            .MinBy(self.DistanceTo);
        if (foe is null && isAttacker)
            foe = battle.Door ?? battle.Tower ?? battle.Holder;
        fighter.Foe = foe;

        var crown = Place.AtSpawner(battle.Zone.Id, battle.Castle.Row.crownSpawnerId).Position;
        if (fighter.Foe is null && !self.IsWalking && System.Numerics.Vector3.Distance(self.Position, crown) > Sight)
            fighter.WalkTo(battle.Zone.Ground.Around(crown, Sight - 2));

        // The crown's holder always fights only in the bailey, defenders while the door stands. Attackers ignore players until it falls.
        bool CanReach(Actor other) => staysInside ? battle.IsInBailey(other) : battle.Door is null;
    }
}
