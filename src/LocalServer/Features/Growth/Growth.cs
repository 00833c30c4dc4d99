/*
 * Lets players buy stat points with growth points and rune steps with items, and keeps both in the
 * saved character as dictionaries. Spend, Reset and RaiseRune follow one order: validate, take the
 * payment, change the dictionary, then refresh the stats and save. AddStats turns the stored
 * points and steps into stats whenever the fight calculates them. The Selecting handler puts the
 * same data into that event's reply.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Raises stats with growth points and runes, and refunds spent growth points.</summary>
static class Growth
{
    public static void Register(GameServer server)
    {
        server.InZone<CS_StatGrowPoint_Use, SC_StatGrowPoint_Use>(Spend);
        server.InZone<CS_StatGrowPoint_Reset, SC_StatGrowPoint_Reset>((player, _) => new() { result = Reset(player) });
        server.InZone<CS_StatRune_Use, SC_StatRune_Use>(RaiseRune);
        server.Fight.CalculatingStat += AddStats;
        server.Selecting += (player, reply) =>
        {
            reply.statGrowList = ListGrowth(player);
            reply.statRuneList = [.. player.Character.Runes.Select(rune => new StatRune { statRuneGroupId = rune.Key, step = rune.Value })];
        };
    }

    static List<StatGrow> ListGrowth(Player player) => [.. player.Character.Growth.Select(stat => new StatGrow { statId = stat.Key, growLv = stat.Value })];

    static void AddStats(Player player, Stat sum)
    {
        // Stores points, not stat values: 3 points with a pointValue of 5 add 15. A stat without a
        // table row adds nothing.
        foreach (var (statId, points) in player.Character.Growth)
            sum.AddStatUnit((eStat)statId, points * (ServerTables.All.loaderStatGrow.GetStatGrowData(statId)?.pointValue ?? 0));
        foreach (var (group, step) in player.Character.Runes)
        {
            // Adds only the row of the current step, because its totalStat stands for the whole
            // rune; the rows of earlier steps are not summed.
            foreach (var (stat, value) in ServerTables.All.loaderStatRune.GetStatRuneData(group, step)?.totalStat ?? [])
                sum.AddStatUnit(stat, (int)value);
        }
    }

    static SC_StatGrowPoint_Use Spend(Player player, CS_StatGrowPoint_Use request)
    {
        var wanted = request.gpUseList;
        var growth = player.Character.Growth;
        // Each entry is checked against the stored points alone, so two entries for one stat could
        // together pass the maximum.
        var hasDuplicates = wanted.DistinctBy(stat => stat.statId).Count() < wanted.Count;
        if (wanted.Count == 0 || hasDuplicates)
            return new() { result = eCommonResult.InvalidStatGrowData };
        foreach (var stat in wanted)
        {
            // Amounts below 1 are refused, because a negative one would lower the total to pay.
            if (ServerTables.All.loaderStatGrow.GetStatGrowData(stat.statId) is not { } row || stat.growLv < 1)
                return new() { result = eCommonResult.InvalidStatGrowData };
            // With a maximum of 10 and 7 points stored, 3 more are accepted and 4 are refused.
            // Subtracting from the maximum avoids an overflow that adding a huge request could
            // cause.
            if (stat.growLv > row.maxGrowLv - growth.GetValueOrDefault(stat.statId))
                return new() { result = eCommonResult.MaxOverStatGrow };
            if (row.awakenType != 0 && !player.Actor.Ai.IsAwakenClass())
                return new() { result = eCommonResult.NotCharacterAwaken };
        }
        // Pays for all entries at once, after every check, so a refusal leaves both points and
        // stats as they were.
        var payment = Goods.Pay(player, eCurrencyType.GrowPoint, wanted.Sum(stat => stat.growLv));
        if (payment != eCommonResult.Success)
            return new() { result = eCommonResult.NotEnoughGP };
        foreach (var stat in wanted)
            growth[stat.statId] = growth.GetValueOrDefault(stat.statId) + stat.growLv;
        RefreshAndSave(player);
        return new() { statGrowList = ListGrowth(player) };
    }

    /// <summary>Refunds all points that the player has spent on stats, for a price in gold.</summary>
    static eCommonResult Reset(Player player)
    {
        // With nothing to refund, returns before any gold is taken.
        if (player.Character.Growth.Count == 0)
            return eCommonResult.InvalidStatGrowData;
        var payment = Goods.Pay(player, eCurrencyType.Gold, ServerTables.Constants.statGrowPointResetGold);
        if (payment != eCommonResult.Success)
            return payment;
        player.Character.Growth.Clear();
        // Restores the balance from totalGP instead of adding up the cleared entries, so totalGP
        // must include the points that were spent.
        player.Character.Info.gp = player.Character.Info.totalGP;
        RefreshAndSave(player);
        return eCommonResult.Success;
    }

    /// <summary>Raises a rune by one step. Each step's table row contains the cost of the next step.</summary>
    static SC_StatRune_Use RaiseRune(Player player, CS_StatRune_Use request)
    {
        var table = ServerTables.All.loaderStatRune;
        var group = request.statRuneGroupId;
        // A group without an entry counts as step 1. The request must name exactly the next step,
        // so steps cannot be skipped, and repeating a request that succeeded is refused.
        if (table.GetStatRuneData(group, player.Character.Runes.GetValueOrDefault(group, 1)) is not { } row || request.step != row.step + 1)
            return new() { result = eCommonResult.InvalidStatRuneRequest };
        // Checks that the next step exists before taking items, so a rune at its last step costs
        // nothing.
        if (table.GetStatRuneData(group, request.step) is null)
            return new() { result = eCommonResult.MaxStatRuneLevel };
        var payment = Goods.Take(player, row.useItemId, row.useItemCount);
        if (payment != eCommonResult.Success)
            return new() { result = eCommonResult.NotEnoughStatRuneItem };
        player.Character.Runes[group] = request.step;
        RefreshAndSave(player);
        return new() { statRune = new StatRune { statRuneGroupId = group, step = request.step } };
    }

    static void RefreshAndSave(Player player)
    {
        // Call this after changing Growth or Runes, so that the player's stats and the saved data
        // both reflect the change.
        Stats.Refresh(player);
        player.Save();
    }
}
