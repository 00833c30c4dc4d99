using VYRShareLib;

namespace VYRClient;

// Compares and finds items, recipes and rewards.
public static partial class ItemUtil
{
    public static int MaxItemEnchantStep(ItemData itemData) => itemData.TopEnchant;

    public static int CompareItem(int itemIdA, int itemIdB) => CompareItem(DataManager.Instance.GetItemData(itemIdA), DataManager.Instance.GetItemData(itemIdB));

    /// <summary>Compares equipment. Not for sorting, because two accessories of the same grade always give 1.</summary>
    /// <returns>1 if A is better or only B is null, -1 if B is better; 0 otherwise, also if A is null</returns>
    public static int CompareItem(ItemData? itemdataA, ItemData? itemdataB)
    {
        if (itemdataA is null)
            return 0;
        if (itemdataB is null)
            return 1;
        if (itemdataA.equipSlot == eEquipSlot.None)
            return 0;
        if (itemdataA.IsWeapon())
            return Math.Sign(itemdataA.GetDmgAvr() - itemdataB.GetDmgAvr());
        if (itemdataA.IsAccessory())
            return itemdataA.itemRank < itemdataB.itemRank ? -1 : 1;
        return Math.Sign(Protection(itemdataA) - Protection(itemdataB));

        static int Protection(ItemData row) => row.GetStat(eStat.Def) + row.GetStat(eStat.DodRate);
    }

    /// <summary>Returns the first stack of an item in a bag.</summary>
    public static Item? GetItembyItemId(int itemId, eInventoryType slotType) =>
        InventoryManager.instance.GetInventory(slotType).Values.FirstOrDefault(item => item.itemId == itemId);

    public static List<Item> GetItemsByItemType(eItemType itemType, eInventoryType slotType) =>
        [.. InventoryManager.instance.GetInventory(slotType).Values.Where(item => item.itemData?.itemType == itemType)];

    public static bool IsCraftItemList(int itemId) => DataManager.Instance.IsCraftItemList(itemId);
    public static CraftRecipeTable? GetCraftRecipeByItemId(int itemId) => DataManager.Instance.GetCraftRecipeByItemId(itemId);

    /// <summary>Returns the categories in which an NPC has recipes.</summary>
    /// <param name="npcId">0 for all categories</param>
    [PublicAPI]
    public static CraftCategoryType[] GetCraftTypeByNpc(int npcId)
    {
        var all = DataManager.Instance.GetCraftType();
        if (npcId == 0)
            return all;
        var types = DataManager.Instance.GetAllCraftRecipeByNpc(npcId).Select(recipe => recipe.type).ToHashSet();
        return Array.FindAll(all, category => types.Contains(category.type));
    }

    /// <summary>Returns a reward group's rewards for the player's class, by index from 0.</summary>
    public static Dictionary<int, ItemIdCountPair> GetItemPairByReward(int rewardId) =>
        DataManager.Instance.GetRewardArray(rewardId, ZonePlayer.OwnRules?.characterClass ?? eCharacterClassType.None)
            .Index().ToDictionary(reward => reward.Index, reward => reward.Item.GetItemIdCountPair());

    public static Item CopyItemDataFromTargetItem(TargetItem item) => item.GetItem();

    /// <summary>Returns the item id of a costume, or of the first costume in a package; 0 for other items.</summary>
    public static int FindCostume(ItemData? item)
    {
        if (item is null)
            return 0;
        if (item.IsCostume())
            return item.itemId;
        if (item.itemType != eItemType.package || ZonePlayer.OwnRules is not { } own)
            return 0;
        return DataManager.Instance.GetRewardArray(item.etcValue, own.characterClass).Where(static reward => reward.rewardType == eRewardType.Item)
            .Select(static reward => reward.rewardId).FirstOrDefault(static id => DataManager.Instance.GetItemData(id)?.IsCostume() == true);
    }
}
