/*
 * Takes the tax on sales through three stages: Collect adds it to the castle's record,
 * ShareAmongAllies moves it to the accounts of the owner and its allies, and ShareAmongMembers
 * mails a guild's account to its members. Register connects the first stage to the server's Taxes,
 * so sellers need to know only a rate and an event. The requests to change the rate or share money
 * are for guild masters and are refused during a battle. Each stage subtracts what the next one
 * receives, so both sides must change together.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Collects the castle's <see cref="Taxes"/>, which guild masters then distribute among allied guilds and members.</summary>
static class CastleTaxes
{
    /// <summary>
    /// Sales of a whole server group are taxed for this one castle, even if guilds hold others.
    /// </summary>
    const int TaxingCastle = 1, HighestRate = 5;

    public static void Register(GameServer server)
    {
        // Asks Describe instead of reading the record, because Describe sets the rate to 0 when
        // the castle has no owner. Sales are then free of tax.
        server.Taxes.RateOn = group => server.Castles.Find(group, TaxingCastle) is { } castle ? server.Castles.Describe(castle).taxRate : 0;
        server.Taxes.Paid += (group, currency, amount) => Collect(server.Castles, group, currency, amount);
        server.InZone<CS_CastleChangeTax, SC_CastleChangeTax>(ChangeRate);
        server.InZone<CS_SiegeGuildAllianceDistApply, SC_SiegeGuildAllianceDistApply>(ShareAmongAllies);
        server.InZone<CS_SiegeGuildDistApply, SC_SiegeGuildDistApply>((player, request) => new() { result = ShareAmongMembers(player, request.distType) });
    }

    static void Collect(Castles castles, int group, eCurrencyType currency, long amount)
    {
        if (castles.Find(group, TaxingCastle) is not { } castle)
            return;
        // The record has accounts for gold and cash only, so a tax in another currency adds to
        // neither.
        if (currency == eCurrencyType.Gold)
            castle.Record.accumGold += amount;
        else if (currency == eCurrencyType.Cash)
            castle.Record.accumCash += amount;
        castles.Save(castle);
    }

    /// <summary>
    /// Null means that the player has no guild or is not its master.
    /// </summary>
    static SavedGuild? LedBy(Player player) => player.Server.Guilds.Of(player) is { } guild && guild.Record.masterCharGuId == player.Id ? guild : null;

    static SC_CastleChangeTax ChangeRate(Player player, CS_CastleChangeTax request)
    {
        var castles = player.Server.Castles;
        if (castles.Find(player.ServerGroupId, request.castleId) is not { } castle)
            return new() { result = eCommonResult.InvaildCastleId };
        // This comparison also covers a null from LedBy: null differs from any guild id, even from
        // the 0 of a castle without an owner. Rates from 1 to 5 pass, while 0 and 6 are refused.
        if (LedBy(player)?.Id != castle.Record.guildId || request.rate is < 1 or > HighestRate)
            return new() { result = eCommonResult.NotAllowedChangeTax };
        if (castle.Battle is not null)
            return new() { result = eCommonResult.ItNotTaxChangeTime };

        // Built before the record changes, because preRate needs the old rate. The same packet
        // goes to the others as news and to the master as the answer, which is why Tell leaves him
        // out.
        var notice = new SC_CastleChangeTax { castleId = castle.Id, preRate = castle.Record.taxRate, rate = request.rate };
        castle.Record.taxRate = request.rate;
        castle.Record.taxChangeDate = player.Server.Clock.LocalNow;
        castles.Save(castle);
        castles.Tell(castle, notice, except: player);
        return notice;
    }

    static SC_SiegeGuildAllianceDistApply ShareAmongAllies(Player player, CS_SiegeGuildAllianceDistApply request)
    {
        var server = player.Server;
        var type = request.eType;
        if (LedBy(player) is not { } owner || server.Castles.HeldBy(owner) is not { } castle)
            return new() { result = eCommonResult.NotAllowedTaxDist };
        if (castle.Battle is not null)
            return new() { result = eCommonResult.ItNotTaxDistributionTime };

        var record = castle.Record;
        // The owner counts as one of the guilds, so two allies make a count of 3.
        var guilds = server.Guilds.Allies(owner).Prepend(owner).ToList();
        // Works out all shares from the full sums before the loop takes anything away. Inside the
        // loop, each later guild would get a share of what the earlier ones had left.
        var shares = guilds.ConvertAll(guild => (
            Guild: guild,
            Gold: TaxShares.OfGuild(type, record.accumGold, guild == owner, guilds.Count),
            Cash: TaxShares.OfGuild(type, record.accumCash, guild == owner, guilds.Count)));
        // Guilds that get nothing receive no update and no notice. If none remain, for example
        // because the castle's account is empty, the request is refused and the distribution date
        // stays as it was.
        shares.RemoveAll(share => share.Gold == 0 && share.Cash == 0);
        if (shares.Count == 0)
            return new() { result = eCommonResult.NotAllowedTaxDist };

        var notice = new SC_SiegeGuildAllianceDistApply { castleId = castle.Id };
        foreach (var (guild, gold, cash) in shares)
        {
            record.accumGold -= gold;
            record.accumCash -= cash;
            // This is the account from which ShareAmongMembers pays later. The AccumDist fields
            // are running totals that paying the members does not reduce.
            guild.Record.castleTaxGold += gold;
            guild.Record.castleTaxCash += cash;
            guild.Record.castleTaxAccumDistGold += gold;
            guild.Record.castleTaxAccumDistCash += cash;
            // Skips the owner, which already has its share and is updated after the loop.
            if (owner.RelationTo(guild.Id, eGuildRelationType.Alliance) is not { } ally)
                continue;
            // The owner's entry for this ally notes what the ally has received, so it is stored by
            // the owner's update after the loop.
            ally.accumDistGold += gold;
            ally.accumDistCash += cash;
            server.Guilds.Update(guild);
            server.Guilds.Tell(guild, notice);
        }
        record.distributionType = (byte)type;
        record.taxDistributionDate = server.Clock.LocalNow;
        server.Castles.Save(castle);
        server.Guilds.Update(owner);
        return notice;
    }

    static eCommonResult ShareAmongMembers(Player player, eSiegeDistType type)
    {
        var server = player.Server;
        if (LedBy(player) is not { } guild)
            return eCommonResult.NotAllowedTaxDist;
        // Looks at the allies' castles as well as the guild's own. A guild without a castle does
        // not hinder the payout.
        if (server.Guilds.Allies(guild).Prepend(guild).Any(each => server.Castles.HeldBy(each)?.Battle is not null))
            return eCommonResult.ItNotTaxDistributionTime;

        var record = guild.Record;
        var members = guild.Members.ToList();
        // Keeps the sums from before the payout. Each member's share is worked out from them while
        // the record shrinks, and they show afterwards whether anything was paid.
        var gold = record.castleTaxGold;
        var cash = record.castleTaxCash;
        var contributed = members.Sum(member => member.weekContribute);
        foreach (var member in members)
        {
            var ownGold = TaxShares.OfMember(type, gold, member, members.Count, contributed);
            var ownCash = TaxShares.OfMember(type, cash, member, members.Count, contributed);
            var isSent = MailSender.Send(server, member.charGuId, eMailSubType.TaxDistribute, SiegeMail.Money(ownGold, ownCash));
            // The share of a member whose mail could not be sent stays in the guild's account for
            // a later payout.
            if (!isSent)
                continue;
            member.accumDistGold += ownGold;
            member.accumDistCash += ownCash;
            record.castleTaxGold -= ownGold;
            record.castleTaxCash -= ownCash;
            // The master gets the answer to his own request instead. Members who are not in play
            // get only the mail.
            if (member.charGuId != player.Id)
                server.Guilds.FindInPlay(member.charGuId)?.Send(new SC_SiegeGuildDistApply());
        }
        // Equal sums mean that nothing was paid, because the account was empty, the shares were
        // zero or no mail went out. The date is then left alone and the guild is not updated.
        var isUnchanged = record.castleTaxGold == gold && record.castleTaxCash == cash;
        if (isUnchanged)
            return eCommonResult.NotAllowedTaxDist;
        record.castleTaxDistDate = server.Clock.LocalNow;
        server.Guilds.Update(guild);
        return eCommonResult.Success;
    }
}
