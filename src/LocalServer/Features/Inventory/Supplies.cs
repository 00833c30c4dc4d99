/*
 * Ties item types to the handlers that carry out their use. A handler either returns an error code
 * or hands its effect to use.Accept as a callback, so a refusal gives the player nothing.
 * Packages, gambles and bonus packages all end in Open, which receives goods that are already
 * drawn. Bonus packages also keep their progress in the stack's itemExp.
 */
using VYRShareLib;
using static VYRShareLib.SC_ItemObtain;

namespace LocalServer;

/// <summary>Applies the effects of potions, food, boxes and backpack tickets.</summary>
static class Supplies
{
    public static void Register(GameServer server)
    {
        foreach (var type in new[] { eItemType.HealingPotion, eItemType.food })
            server.ItemUses.On(type, use => use.Accept(() => Heal(use.Player.Actor, use.Row.etcValue)));
        foreach (var type in new[] { eItemType.buff, eItemType.moveSpeed, eItemType.attackSpeed })
            server.ItemUses.On(type, ApplyBuff);
        server.ItemUses.On(eItemType.package, use => Open(use, Goods.Reward(use.Player, use.Row.etcValue, use.Count)), allowsMany: true);
        server.ItemUses.On(eItemType.gamble, use => Open(use, Draw(use.Player, use.Row.etcValue, use.Count)), allowsMany: true);
        // OpenNext ignores use.Count and advances one step per call, so this type is registered
        // without allowsMany.
        server.ItemUses.On(eItemType.bonusPackage, OpenNext);
        server.ItemUses.On(eItemType.backpackExtend, AddPlaces, allowsMany: true);
    }

    /// <summary>
    /// Adds the flat PotionRegen stat to the item's value first, so PotionRegenPer applies to the
    /// sum.
    /// </summary>
    static void Heal(Actor hero, int life) =>
        Fight.Heal(hero, hero.Ai.characterStat.CalcPer(eStat.PotionRegenPer, life + hero.Ai.GetStat(eStat.PotionRegen)), eActionResultType.ItemHeal);

    static eCommonResult ApplyBuff(ItemUse use) => ServerTables.All.GetSkillUnitData(use.Row.itemSkill) is { statusEffectId: not 0 } unit
        ? use.Accept(() => StatusEffects.Apply(use.Player.Actor, unit.statusEffectId))
        : eCommonResult.FailedItemUse;

    static eCommonResult Open(ItemUse use, List<ItemIdCountPair> goods, Action? then = null)
    {
        if (use.Player.Backpack.FreePlaces == 0)
            return eCommonResult.NotEnoughSpaceBackpack;
        if (goods.Count == 0)
            return eCommonResult.InvalidPackageGambleGroup;
        return use.Accept(() =>
        {
            Goods.Give(use.Player, eObtainType.PackageOpen, goods);
            RareFindAnnouncer.AnnounceUnboxed(use.Player, use.Row.itemId, goods);
            then?.Invoke();
        });
    }

    /// <summary>
    /// Stops at the first failed draw but keeps earlier ones. If the first draw fails, the list is
    /// empty and Open refuses a gamble.
    /// </summary>
    static List<ItemIdCountPair> Draw(Player player, int gambleGroup, long times)
    {
        List<ItemIdCountPair> goods = [];
        for (var i = 0; i < times; i++)
        {
            if (!ServerTables.All.loaderGamble.GetRandomGambleItem(gambleGroup, Goods.ClassOf(player), out var drawn, out _, isCheatDrop: false))
                break;
            goods.AddRange(drawn);
        }
        return goods;
    }

    /// <summary>Opens a bonus package, whose contents differ at each use. Only the last use consumes it.</summary>
    static eCommonResult OpenNext(ItemUse use)
    {
        var table = ServerTables.All.loaderBonusPackage;
        // itemExp holds the number of steps already opened. With three steps, itemExp 0, 1 and 2
        // give orders 1, 2 and 3; order 4 has no row, so the third use is the last.
        var order = use.Stack.itemExp + 1;
        if (table.GetBonusPackageData(use.Row.etcValue, order) is not { } step)
            return eCommonResult.InvalidPackageGambleGroup;
        var isLast = table.GetBonusPackageData(use.Row.etcValue, order + 1) is null;
        use.Spent = isLast ? 1 : 0;
        List<ItemIdCountPair> goods = [.. Goods.Reward(use.Player, step.rewardGroupId), .. Draw(use.Player, step.gambleGroupId, times: 1)];
        // Progress changes only in the callback, so a refused use repeats the same step. The reset
        // to 0 lets the next package in the stack start at step 1.
        return Open(use, goods, then: () => use.Stack.itemExp = isLast ? 0 : order);
    }

    static eCommonResult AddPlaces(ItemUse use)
    {
        var info = use.Player.Character.Info;
        // Subtracts the first size and the places from extension steps, which leaves those from
        // tickets. If these were 50 and 2 steps of 10, a bagSize of 73 would mean 3 ticket places.
        var placesByTickets = info.bagSize - Inventory.FirstBagSize - Inventory.PlacesPerStep * info.bagExtendStep;
        if (placesByTickets + use.Count > ServerTables.Constants.bagExtendTicketCount)
            return eCommonResult.MaxBagExtendSize;
        return use.Accept(() => use.Player.Send(Inventory.AddPlaces(use.Player, (int)use.Count, isCash: false)));
    }
}
