/*
 * Breaks down the requested items as a whole: one refused item refuses the entire request.
 * BreakDown runs Check on all items before it charges the summed fee, so a refusal there costs the
 * player nothing. Only after payment does it take the items, roll for materials and give them.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Breaks equipment down into materials, for a fee.</summary>
static class Salvage
{
    const int Million = 1_000_000;

    public static void Register(GameServer server) => server.InZone<CS_ItemSalvage, SC_ItemSalvage>(BreakDown);

    static SC_ItemSalvage BreakDown(Player player, CS_ItemSalvage request)
    {
        var ids = request.itemmIdList;
        // Refuses repeated ids, because each entry is rolled for separately: one item listed twice
        // would yield materials twice.
        if (ids.Count == 0 || ids.Distinct().Count() != ids.Count)
            return new() { result = eCommonResult.InvalidSalvageItemmId };
        List<Item> items = [];
        foreach (var item in ids.Select(player.FindItem))
        {
            var refusal = Check(player, item);
            if (refusal != eCommonResult.Success)
                return new() { result = refusal };
            items.Add(item!);
        }
        if (Goods.Pay(player, eCurrencyType.Gold, items.Sum(item => (long)item.Row.salvagePrice)) != eCommonResult.Success)
            return new() { result = eCommonResult.NotEnoughSalvageGold };
        foreach (var item in items)
            Goods.TakeFrom(player, item, count: 1, notify: false);
        // Rolls each material row on its own, from 0 to 999,999: a getRate of 250,000 succeeds in
        // a quarter of rolls, so an item can yield several materials or none.
        Goods.Give(player, SC_ItemObtain.eObtainType.Salvage, items
            .SelectMany(item => ServerTables.All.loaderSalvage.GetSalvage(item.Row.salvageGroup) ?? [])
            .Where(row => player.Server.Random.Next(Million) < row.getRate)
            .Select(row => ItemStacks.Of(row.getItemId, row.getItemCount)));
        return new() { itemmIdList = ids };
    }

    static eCommonResult Check(Player player, Item? item)
    {
        if (item is null || !item.Row.IsSalvageable())
            return eCommonResult.InvalidSalvageItemmId;
        if (Gear.IsWorn(player, item))
            return eCommonResult.EquipItem;
        return item.IsLock() ? eCommonResult.LockedItem : eCommonResult.Success;
    }
}
