/*
 * Takes a cut of the gold in kill rewards for the manor that covers the kill's zone, and lets the
 * owning guild's master set the rate, split it by rank and mail it out. Register connects the
 * handlers: Collect runs on the fight's SharingRewards event, and the others answer client
 * requests. They share the SavedManor record, where Collect adds to Gold and PayOut subtracts from
 * it. Grant empties the shares when the owner changes, so SetShares must succeed again before
 * PayOut can pay.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Collects a tax on looted gold. The owning guild's master can divide the tax among the members.</summary>
static class ManorTaxes
{
    /// <summary>
    /// Rates and shares are whole percentages, so a rate of 15 takes 15 of every 100 gold.
    /// </summary>
    const int HighestRate = 15, Whole = 100;
    /// <summary>
    /// Counted from takeDate, which Grant sets when a guild takes the manor, so a change of owner
    /// starts the wait again.
    /// </summary>
    static readonly TimeSpan FirstPayment = TimeSpan.FromHours(24);

    public static void Register(GameServer server)
    {
        server.Fight.SharingRewards += Collect;
        server.InZone<CS_Manor_Tax_Info, SC_Manor_Tax_Info>(Show);
        server.InZone<CS_Manor_Tax_Rate, SC_Manor_Tax_Rate>(SetRate);
        server.InZone<CS_Manor_Tax_DistributionRate, SC_Manor_Tax_DistribitionRate>(SetShares);
        server.InZone<CS_Manor_Tax_Divide, SC_Manor_Tax_Divide>(PayOut);
    }

    static void Collect(Kill kill)
    {
        var manors = kill.Owner.Server.Manors;
        var group = kill.Victim.Zone.Row.manorGroup;
        // Group 0 means that no manor taxes the zone. Otherwise the manor is the one whose own
        // zone has the same group.
        if (group == 0)
            return;
        var manor = manors.On(kill.Owner.ServerGroupId).FirstOrDefault(manor => ServerTables.All.GetZoneSettingData(manor.Row.zoneId)!.manorGroup == group);
        // Grant sets the rate to 0 when a manor is left without an owner, so such a manor collects
        // nothing.
        if (manor is not { TaxRate: > 0 })
            return;
        foreach (var loot in kill.Rewards.Select(killReward => killReward.Loot))
        {
            var index = loot.FindIndex(item => item.itemId == ServerTables.Constants.goldItemId);
            if (index < 0)
                continue;
            var gold = loot[index];
            // Division rounds down in the player's favour: 250 gold at 15 percent gives 37 tax,
            // and the player keeps 213.
            var tax = gold.count * manor.TaxRate / Whole;
            // Writes the smaller stack back into the reward's own list, so the loot loses exactly
            // what the manor gains.
            loot[index] = new ItemIdCountPair(gold.itemId, gold.count - tax);
            manor.Gold += tax;
        }
        manors.Save(manor);
    }

    static SC_Manor_Tax_Info Show(Player player, CS_Manor_Tax_Info request)
    {
        if (player.Server.Manors.Find(player.ServerGroupId, request.manorId) is not { } manor)
            return new() { result = eCommonResult.InvalidManorData, manorId = request.manorId };
        return new() { manorId = manor.Id, taxRate = manor.TaxRate, accumGold = manor.Gold, taxRateList = manor.Shares };
    }

    /// <summary>Returns the manor if the player is the master of the guild that owns it; otherwise null.</summary>
    static SavedManor? FindGoverned(Player player, int manorId)
    {
        var manors = player.Server.Manors;
        if (manors.Find(player.ServerGroupId, manorId) is not { } manor)
            return null;
        // Without an owner the left side is null, which equals no player's id, so the result is
        // null.
        return manors.OwnerOf(manor)?.Record.masterCharGuId == player.Id ? manor : null;
    }

    static SC_Manor_Tax_Rate SetRate(Player player, CS_Manor_Tax_Rate request)
    {
        if (FindGoverned(player, request.manorId) is not { } manor)
            return new() { result = eCommonResult.NoGuildOwnerManor };
        // A rate of 0 is allowed and stops the collection, because Collect skips such manors.
        if (request.taxRate is < 0 or > HighestRate)
            return new() { result = eCommonResult.CannotMaxManorTaxRateOver };
        manor.TaxRate = request.taxRate;
        player.Server.Manors.Save(manor);
        return new() { manorId = manor.Id, taxRate = manor.TaxRate };
    }

    static SC_Manor_Tax_DistribitionRate SetShares(Player player, CS_Manor_Tax_DistributionRate request)
    {
        if (FindGoverned(player, request.manorId) is not { } manor)
            return new() { result = eCommonResult.NoGuildOwnerManor };
        var shares = request.taxRateList;
        // An empty list passes the first two checks but sums to 0, so it is refused too. Stored
        // shares are therefore either empty, after Grant, or complete.
        if (!shares.TrueForAll(IsValid) || HasRepeatedPosition(shares) || shares.Sum(share => share.rate) != Whole)
            return new() { result = eCommonResult.SumoftheTaxDistributionNotMaxRate };
        manor.Shares = shares;
        player.Server.Manors.Save(manor);
        return new() { manorId = manor.Id, taxRateList = shares };

        static bool IsValid(ManorTaxDistribution share) => share is
        {
            // Without this, 150 and -50 would pass as a sum of 100, and PayOut would pay more than
            // the manor holds.
            rate: >= 0,
            position: eGuildMemberPosition.Master or eGuildMemberPosition.ViceMaster or eGuildMemberPosition.Manager or eGuildMemberPosition.Member,
        };

        static bool HasRepeatedPosition(List<ManorTaxDistribution> shares) => shares.DistinctBy(share => share.position).Count() < shares.Count;
    }

    /// <summary>Mails the members their shares of the collected gold. Remainders stay in the manor.</summary>
    static SC_Manor_Tax_Divide PayOut(Player player, CS_Manor_Tax_Divide request)
    {
        if (FindGoverned(player, request.manorId) is not { } manor)
            return new() { result = eCommonResult.NoGuildOwnerManor };
        var server = player.Server;
        var guild = server.Manors.OwnerOf(manor)!;
        // Keeps the starting amount, because manor.Gold shrinks during the payments and every
        // rank's share must come from the same total.
        var gold = manor.Gold;
        var payees = manor.Shares.Where(share => share.rate > 0)
            .Select(share => (share.rate, Members: guild.Members.Where(member => member.memberRank == (int)share.position).ToList())).ToList();
        if (payees.Count == 0)
            return new() { result = eCommonResult.SumoftheTaxDistributionNotMaxRate };
        if (gold <= 0)
            return new() { result = eCommonResult.NoCumulativeManorTaxes };
        if (server.Clock.LocalNow - guild.Record.manorInfo!.takeDate < FirstPayment)
            return new() { result = eCommonResult.OneDayAfterManorTakeTaxDivide };
        // Refuses the whole payout if a rank with a share has no members. This also keeps the
        // division by members.Count below from dividing by zero.
        if (payees.Exists(position => position.Members.Count == 0))
            return new() { result = eCommonResult.CannotManorTaxDivideMemberRank };
        foreach (var (rate, members) in payees)
        {
            // With 1000 gold, a rate of 30 and 7 members, the rank gets 300 and each member 42.
            // The remaining 6 stay in the manor.
            var each = gold * rate / Whole / members.Count;
            foreach (var member in members)
            {
                var isSent = MailSender.Send(server, member.charGuId, eMailSubType.ManorTax, SiegeMail.Money(each));
                // Subtracts only what was mailed, so the share of a failed mail stays for a later
                // payout.
                if (isSent)
                    manor.Gold -= each;
            }
        }
        server.Manors.Save(manor);
        return new() { manorId = manor.Id, manorInfo = server.Manors.Describe(manor) };
    }
}
