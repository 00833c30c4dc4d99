/*
 * Answers two requests that use up one costume to change another: a mix turns the main costume
 * into a random one of the same grade, and an enchantment raises it by one level. Compose and
 * Strengthen follow the same path: find both items, run the shared Check, apply their own rules,
 * take the material, then roll. Refusals therefore cost nothing, while a failed roll still costs
 * the material. On success the item keeps its mId and gets a new itemId.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Combines and enchants costumes. Each attempt consumes the material costume.</summary>
/// <remarks>Does not report enchanting as a <see cref="PlayerEventKind"/>, because costumes do not count for enchanting quests.</remarks>
static class Costumes
{
    /// <summary>
    /// Scale of the mix probability: a value of 250,000 succeeds for rolls 0 to 249,999, which is
    /// 25%.
    /// </summary>
    const int Million = 1_000_000;

    public static void Register(GameServer server)
    {
        server.InZone<CS_CostumeMix, SC_CostumeMix>(Compose);
        server.InZone<CS_CostumeEnchant, SC_CostumeEnchant>(Strengthen);
    }

    static SC_CostumeMix Compose(Player player, CS_CostumeMix request)
    {
        var main = player.FindItem(request.mixItem_mId);
        var material = player.FindItem(request.materialItem_mId);
        var table = ServerTables.All.loaderCostumeMixData;
        if (main is null || material is null)
            return new() { result = eCommonResult.InvalidItem };
        var refusal = Check(player, main, material);
        if (refusal != eCommonResult.Success)
            return new() { result = refusal };
        var grade = main.Row.itemRank;
        // A worn main costume is refused here and not in Check, because Strengthen accepts a worn
        // target.
        if (Gear.IsWorn(player, main) || grade != material.Row.itemRank || !table.CanCostumeMixAboutProbability(grade))
            return new() { result = eCommonResult.NotMixableItem };
        // Fetched before the material is taken, so that a grade without rewards costs the player
        // nothing. Draw also relies on the list not being empty.
        if (Rewards(player, grade) is not { Count: > 0 } rewards)
            return new() { result = eCommonResult.NotMixableItem };
        Goods.TakeFrom(player, material, count: 1, notify: false);
        var isSuccess = player.Server.Random.Next(Million) < table.GetCostumeMixData(grade)!.probability;
        if (isSuccess)
        {
            var reward = Draw(rewards, player.Server.Random);
            Gear.Alter(player, () => main.itemId = reward.itemId);
            RareFindAnnouncer.AnnounceCostumeLater(player, ServerTables.All.GetItemData(main.itemId)!);
            Collect(player, main.itemId);
        }
        return new()
        {
            result = isSuccess ? eCommonResult.Success : eCommonResult.CostumeMixFail,
            mixItem_mId = main.mId,
            materialItem_mId = material.mId,
            resultItemId = main.itemId,
        };
    }

    static SC_CostumeEnchant Strengthen(Player player, CS_CostumeEnchant request)
    {
        var target = player.FindItem(request.enchantItem_mId);
        var material = player.FindItem(request.materialItem_mId);
        if (target is null || material is null)
            return new() { result = eCommonResult.InvalidItem };
        var refusal = Check(player, target, material);
        if (refusal != eCommonResult.Success)
            return new() { result = refusal };
        if (!target.Row.isEnchantable)
            return new() { result = eCommonResult.NotEnchantableItem };
        // Keeps the itemId++ below from running past the costume's last level into an unrelated
        // item id.
        if (target.Row.enchantNum >= target.Row.TopEnchant)
            return new() { result = eCommonResult.MaxEnchantLevel };
        // The chance depends on the ranks of both costumes. Zero means that this material cannot
        // be used for this target, and is refused before anything is taken.
        var percent = ServerTables.All.loaderCostumeEnchantData.GetProbability(target.Row.itemRank, material.Row.itemRank);
        if (percent == 0)
            return new() { result = eCommonResult.InvalidItem };
        Goods.TakeFrom(player, material, count: 1, notify: false);
        // Whole percent, unlike the mix: Next(100) gives 0 to 99, so 30 succeeds for 0 to 29, and
        // 100 cannot fail.
        var isSuccess = player.Server.Random.Next(100) < percent;
        if (isSuccess)
        {
            // Raises the enchant level by one: a costume's next level has the next item id.
            Gear.Alter(player, () => target.itemId++);
            RareFindAnnouncer.AnnounceEnchantmentLater(player, target.itemId);
            Collect(player, target.itemId);
        }
        // After a failed roll, resultItemId is the unchanged id of the target.
        return new()
        {
            result = isSuccess ? eCommonResult.Success : eCommonResult.EnchantFail,
            enchantItem_mId = target.mId,
            materialItem_mId = material.mId,
            resultItemId = target.itemId,
        };
    }

    /// <summary>
    /// Waits until the reply is out, so the client learns of the new costume before its collection
    /// progress. The id is passed by value, so a later change to the item does not affect the
    /// count.
    /// </summary>
    static void Collect(Player player, int costumeId) =>
        player.Server.AfterReply(() => CollectionBook.Count(player, eCollectionCompleteType.GetItem, costumeId, count: 1));

    static eCommonResult Check(Player player, Item main, Item material)
    {
        // Both ids in a request can name the same item, which would then be consumed and altered
        // at once.
        if (main == material || !main.Row.IsCostume() || !material.Row.IsCostume())
            return eCommonResult.InvalidItem;
        if (main.IsLock() || material.IsLock())
            return eCommonResult.LockedItem;
        return Gear.IsWorn(player, material) ? eCommonResult.EquipItem : eCommonResult.Success;
    }

    /// <summary>Returns the rewards for the player's class. If there are none, returns the rewards for all classes.</summary>
    static List<CostumeMixRewardGroupData>? Rewards(Player player, int grade)
    {
        const int AwakenedShift = 4, BaseClasses = 15;
        var table = ServerTables.All.loaderCostumeMixData;
        // Awakened classes use the bits four places above their base classes. For example, 32
        // gives 32 | 2 = 34, and 34 & 15 = 2; the base class 2 stays 2.
        var classes = (int)player.Actor.Row.GetEquipClassType();
        // Maps awakened classes to their base classes, because both get the same rewards.
        var baseClass = (classes | classes >> AwakenedShift) & BaseClasses;
        // Falls back only on null. An empty list for the class is returned as it is, and Compose
        // then refuses the mix.
        return table.GetCostumeRewardGroupDataList(grade, baseClass) ?? table.GetCostumeRewardGroupDataList(grade, (int)eEquipClassType.All);
    }

    /// <summary>
    /// Picks a reward by weight. With weights 50, 30 and 20, a roll of 65 passes the first entry,
    /// leaving 15, which is below 30, so the second is drawn. The roll starts below the sum of the
    /// weights, so the loop stops within the list, and an entry of weight 0 is skipped.
    /// </summary>
    static CostumeMixRewardGroupData Draw(List<CostumeMixRewardGroupData> rewards, Random random)
    {
        var roll = random.Next(rewards.Sum(reward => reward.probablility));
        var index = 0;
        while (roll >= rewards[index].probablility)
        {
            roll -= rewards[index].probablility;
            index++;
        }
        return rewards[index];
    }
}
