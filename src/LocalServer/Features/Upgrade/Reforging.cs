/*
 * Changes an item's reforge options with a material from the backpack. Reforge makes the shared
 * checks, then calls Roll for a stone or Raise for a scroll. Both return a result code, which
 * decides whether the material is used up.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Reforges items: stones draw new random options and reset their level, which scrolls may raise.</summary>
static class Reforging
{
    const int MaxOptions = 4, Percent = 100, BlessedRoulette = 1;

    static LoaderReforgeGroup Table => ServerTables.All.loaderReforgeGroup;

    public static void Register(GameServer server) => server.InZone<CS_Item_Reforge, SC_Item_Reforge>(Reforge);

    static SC_Item_Reforge Reforge(Player player, CS_Item_Reforge request)
    {
        var item = player.FindItem(request.reforgeTargetItem_mId);
        var material = player.Backpack.Find(request.stoneItem_mId);
        if (item is null)
            return new() { result = eCommonResult.InvalidTargetItem };
        if (!item.Row.IsReforgeable())
            return new() { result = eCommonResult.CannotReforgeItem };
        if (material?.Row.itemType is not (eItemType.reforgeStone or eItemType.reforgeEnchant))
            return new() { result = eCommonResult.NoStoneFound };
        if (item.IsLock() || material.IsLock())
            return new() { result = eCommonResult.LockedItem };
        var result = material.Row.itemType == eItemType.reforgeStone
            ? Roll(player, item, material.Row.itemRank)
            : Raise(player, item, material.Row);
        // Other results mean that nothing was tried, so the material is kept. A failed scroll is
        // used up, but the item keeps its level.
        if (result is not (eCommonResult.Success or eCommonResult.EnchantFail))
            return new() { result = result };
        Goods.TakeFrom(player, material, count: 1, notify: false);
        return new() { result = result, stoneItem_mId = material.mId, reforgeTargetItem_mId = item.mId, item = item };
    }

    /// <summary>
    /// Draws as many options as the stone's rank and clears the rest: rank 2 fills slots 1 and 2,
    /// and sets 3 and 4 to 0.
    /// </summary>
    static eCommonResult Roll(Player player, Item item, int rank)
    {
        // Checked before Gear.Alter, so a refused stone leaves the old options and level
        // untouched.
        if (rank > MaxOptions || Table.GetreforgeGroupData(item.Row.reforgeGroupId, rank) is null)
            return eCommonResult.CannotReforgeItem;
        Gear.Alter(player, () =>
        {
            item.reforgeEnchant = 0;
            item.reforgeId1 = DrawOption(1);
            item.reforgeId2 = DrawOption(2);
            item.reforgeId3 = DrawOption(3);
            item.reforgeId4 = DrawOption(4);
        });
        return eCommonResult.Success;

        int DrawOption(int slot) => slot <= rank ? Table.GetRandomReforgeData(item.Row.reforgeGroupId, rank)!.Id : 0;
    }

    /// <summary>
    /// Tries to raise the reforge level. Needs an item with options, below the top level, and a
    /// rate for the next level.
    /// </summary>
    static eCommonResult Raise(Player player, Item item, ItemData scroll)
    {
        var top = ServerTables.Constants.maxReforgeEnchatStep;
        if (!item.IsReforge() || item.reforgeEnchant >= top || Table.GetReforgeEnchantRateData(item.Row.reforgeGroupId, item.reforgeEnchant + 1) is not { } rate)
            return eCommonResult.CannotReforgeEnchatItem;
        var isBlessed = scroll.IsBlessedEnchantScroll();
        // Ordinary scrolls must match the rank of the item's options, but blessed ones fit any
        // rank.
        if (!isBlessed && scroll.itemRank != item.GetReforgeRank())
            return eCommonResult.InvalidReforgeEnchatRank;
        // Rolls 0 to 99, so a rate of 40 succeeds on 0 to 39.
        if (player.Server.Random.Next(Percent) >= rate.enchantRate)
            return eCommonResult.EnchantFail;
        // A blessed scroll raises at least one level, even if the draw returns nothing or 0.
        var steps = isBlessed ? Math.Max(1, Table.GetRandomBlessedEnchantData(BlessedRoulette)?.increaseStep ?? 0) : 1;
        // Stops at the top: with a top of 10, level 9 plus 3 steps gives 10.
        Gear.Alter(player, () => item.reforgeEnchant = Math.Min(top, item.reforgeEnchant + steps));
        return eCommonResult.Success;
    }
}
