/*
 * Takes guild bids for castles, ranks them and turns the best into challengers. RegisterBids
 * connects the two client requests: Ranking only reads, while Bid checks, takes the gold and calls
 * AddBid. The siege events drive the rest: OpenBids clears the previous round, and CloseBids picks
 * the challengers and refunds the others. A castle's Challengers list is the shared switch: null
 * means that its bids are still open, and non-null that they are decided.
 */
using VYRShareLib;

namespace LocalServer;

// Guilds bid gold for the right to attack.
public sealed partial class Sieges
{
    /// <summary>Whether the bidding is in its last minutes, which hide new bids.</summary>
    public bool IsBlind => Bidding is { } phase
        && phase.End - _server.Clock.LocalNow <= TimeSpan.FromMinutes(ServerTables.All.GetCastleWarfareTable(1)!.blindBiddingMinutes);

    /// <summary>Returns the minimum gold that a guild must add to its bid.</summary>
    public long LeastBid(SavedCastle castle, long guildId)
    {
        // Ignores blindGold, because the minimum would reveal the hidden bids.
        var cutoff = castle.Bids.Select(bid => bid.gold).OrderDescending().ElementAtOrDefault(MaxChallengers(castle) - 1);
        // With two places and visible bids of 500, 300 and 100, the cutoff is 300; with fewer bids
        // than places it is 0. The guild's own blind gold does count here, because the guild knows
        // it already.
        var own = castle.BidOf(guildId);
        return SiegeBids.MinimumIncrease(cutoff, own is null ? 0 : own.gold + own.blindGold);
    }

    /// <summary>Checks whether a guild may bid for a castle. The reply contains any error.</summary>
    public SC_SiegeBidding CheckBidder(SavedCastle castle, SavedGuild guild)
    {
        // Checks Challengers too, because a bid added after CloseBids would be neither ranked nor
        // refunded with the losers.
        if (Bidding is null || castle.Challengers is not null)
            return new() { result = eCommonResult.ItNotBiddingTime };
        if (guild.Record.level < castle.Row.possibleBidGuildLevel)
            return new() { result = eCommonResult.CannotBidNotEnoughLevel };
        if (Castles.HeldBy(guild) is not null || guild.AllyIds.Contains(castle.Record.guildId))
            return new() { result = eCommonResult.CannotBidWithAllianceCastleOwner };
        // Lets only one guild of an alliance bid for the same castle, since TeamsOf puts allies
        // into the team of their leading guild anyway.
        var biddingAlly = _server.Guilds.Allies(guild).FirstOrDefault(ally => castle.BidOf(ally.Id) is not null);
        if (biddingAlly is not null)
            return new() { result = eCommonResult.CannotBidWithAlliance, allianceGuildName = biddingAlly.Name };
        return new();
    }

    /// <summary>Adds gold to a guild's bid. Take the gold from the player first.</summary>
    public void AddBid(SavedCastle castle, SavedGuild guild, long gold)
    {
        // Keeps one entry per guild, so a later bid raises the earlier one instead of competing
        // with it.
        var bid = castle.BidOf(guild.Id);
        if (bid is null)
        {
            bid = new BiddingInfo { guildId = guild.Id };
            castle.Bids.Add(bid);
        }
        // Refreshes these on every bid. Refund mails the gold to charGuid, so it must name the
        // current master.
        bid.guildName = guild.Name;
        bid.emblemId = (int)guild.Record.emblemId;
        bid.charGuid = guild.Record.masterCharGuId;
        bid.charName = _server.Guilds.Describe(guild).masterName;
        // A guild with 300 gold that adds 200 in the blind phase has gold 300 and blindGold 200.
        // Others see 300, but the ranking and refunds use 500.
        if (IsBlind)
            bid.blindGold += gold;
        else
            bid.gold += gold;
        Castles.Save(castle);
    }

    /// <summary>Returns how many of the bidding guilds may attack.</summary>
    internal int MaxChallengers(SavedCastle castle) => SiegeBids.QualifierCount(hasOwner: Castles.OwnerOf(castle) is not null);

    void RegisterBids()
    {
        _server.InZone<CS_SiegeBidRanking, SC_SiegeBidRanking>((player, _) => Ranking(player));
        _server.InZone<CS_SiegeBidding, SC_SiegeBidding>(Bid);
    }

    SC_SiegeBidRanking Ranking(Player player)
    {
        var reply = new SC_SiegeBidRanking();
        // Uses 0 for a player without a guild.
        var mine = _server.Guilds.Of(player)?.Id ?? 0;
        foreach (var castle in Castles.On(player.ServerGroupId))
        {
            var isOpen = Bidding is not null && castle.Challengers is null;
            var openType = IsBlind ? eSiegeBidType.Blind : eSiegeBidType.Normal;
            reply.bidTypeDic[castle.Id] = isOpen ? openType : eSiegeBidType.End;
            // Hides the blind gold of other guilds only while the castle's bids are open. After
            // that, everyone gets the full totals.
            var bids = castle.Bids.Select(bid => isOpen && bid.guildId != mine ? WithoutBlindGold(bid) : bid);
            // Also drops a guild whose first bid came in the blind phase: without its blind gold
            // its total is 0, so others don't see it at all.
            reply.biddingInfoDic[castle.Id] = [.. bids.Where(bid => bid.gold + bid.blindGold > 0)];
            if (castle.BidOf(mine) is { } own)
                reply.myBidGold += own.gold + own.blindGold;
        }
        return reply;
    }

    /// <summary>
    /// Builds a new object, because clearing blindGold on the saved bid would lose the guild's
    /// gold.
    /// </summary>
    static BiddingInfo WithoutBlindGold(BiddingInfo bid) => new() { guildId = bid.guildId, guildName = bid.guildName, emblemId = bid.emblemId, gold = bid.gold };

    /// <summary>
    /// Pays only after every other check has passed, so that a refused bid costs nothing. The
    /// requested gold is the amount to add, not the new total.
    /// </summary>
    SC_SiegeBidding Bid(Player player, CS_SiegeBidding request)
    {
        if (Castles.Find(player.ServerGroupId, request.castleId) is not { } castle)
            return new() { result = eCommonResult.InvaildCastleId };
        if (_server.Guilds.Of(player) is not { } guild)
            return new() { result = eCommonResult.NoGuildJoined };
        if (guild.Record.masterCharGuId != player.Id)
            return new() { result = eCommonResult.NoCommandPermission };
        var check = CheckBidder(castle, guild);
        if (check.result != eCommonResult.Success)
            return check;
        if (guild.Member(player.Id)!.weekContribute < castle.Row.possibleBidWeeklyContribution)
            return new() { result = eCommonResult.NotEnoughWeeklyContributeToBidding };
        if (request.gold < LeastBid(castle, guild.Id))
            return new() { result = eCommonResult.NeedHighBdding };
        var payment = Goods.Pay(player, eCurrencyType.Gold, request.gold);
        if (payment != eCommonResult.Success)
            return new() { result = payment };
        AddBid(castle, guild, request.gold);
        return new();
    }

    /// <summary>
    /// Does nothing if called again for the same bidding, which would otherwise refund and delete
    /// the bids made so far.
    /// </summary>
    void OpenBids(SavedCastle castle, RunningEvent phase)
    {
        if (castle.BiddingSince == phase.Start)
            return;
        ReturnBids(castle);
        castle.UndecidedBattle = null;
        castle.BiddingSince = phase.Start;
    }

    /// <summary>Refunds and deletes the bids for a battle that never took place.</summary>
    void ReturnBids(SavedCastle castle)
    {
        // Skips the guilds that may not attack, because CloseBids has already refunded them.
        Refund(castle.Bids.Where(bid => castle.Challengers is null || castle.Challengers.Contains(bid.guildId)));
        // Must come after the refund, which reads both lists. Setting Challengers to null lets
        // CheckBidder accept bids again.
        castle.Bids = [];
        castle.Challengers = null;
        Castles.Save(castle);
    }

    /// <summary>
    /// Runs at the end of the bidding and again when later phases begin. The null check keeps the
    /// losers from being refunded twice.
    /// </summary>
    void CloseBids(SavedCastle castle)
    {
        if (castle.Challengers is not null)
            return;
        // Between equal totals, the higher bid before the blind phase wins.
        var bestFirst = castle.Bids.OrderByDescending(bid => (bid.gold + bid.blindGold, bid.gold)).Select(bid => bid.guildId);
        // Filters out guilds that no longer exist before taking the best, so that they don't use
        // up a place. Their bids are refunded with the losers'.
        castle.Challengers = [.. bestFirst.Where(id => _server.Guilds.Find(id) is not null).Take(MaxChallengers(castle))];
        Refund(castle.Bids.Where(bid => !castle.Challengers.Contains(bid.guildId)));
        Castles.Save(castle);
    }

    void Refund(IEnumerable<BiddingInfo> bids)
    {
        foreach (var bid in bids)
            MailSender.Send(_server, bid.charGuid, eMailSubType.SiegeWarfareBidding, SiegeMail.Money(bid.gold + bid.blindGold));
    }
}
