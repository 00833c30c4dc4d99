using VYRShareLib;

namespace VYRClient;

/// <summary>Answers what can be crafted now, from the tables and the backpack.</summary>
public class ItemCraftManager : iContents
{
    /// <summary>What stands in for a material, and how many of it one craft takes.</summary>
    public readonly record struct ReplaceStuffItemInfo(int itemID, int count);

    public static ItemCraftManager Instance => ContentsManager.Get<ItemCraftManager>(eContentsType.Craft)!;

    public List<CraftRecipeTable> listAllCraft => DataManager.Instance.loaderCraft?.listCraftTable ?? [];

    public static bool isLackMoney(CraftRecipeTable? table) => table is null || HeldMoney(table) < table.moneyValue;

    /// <summary>How much the player has of the currency that the recipe is paid in.</summary>
    public static long HeldMoney(CraftRecipeTable table)
    {
        table.GetNeedMoney(craftCount: 1, out var currency, out _);
        return Wallet.Of(currency);
    }

    public CraftCategoryType? GetCraftType(int craftTypeId) => Array.FindLast(DataManager.Instance.GetCraftType(), category => category.type == craftTypeId);

    /// <summary>The first recipe for the item whose materials are held, with the replacements that it needs by position. The fee is not looked at.</summary>
    public bool GetCanCraftByItemID(int itemID, out CraftRecipeTable? craftRecipeTable, Dictionary<int, ReplaceStuffItemInfo> replaceStuffItemInfoDic)
    {
        craftRecipeTable = listAllCraft.Find(recipe => recipe.craftItem == itemID && HasMaterials(recipe, replaceStuffItemInfoDic));
        if (craftRecipeTable is null)
            replaceStuffItemInfoDic.Clear();
        return craftRecipeTable is not null;
    }

    /// <summary>Of several replacements that would do, the group's last one is taken.</summary>
    public static bool HasMaterials(CraftRecipeTable recipe, Dictionary<int, ReplaceStuffItemInfo> replacements)
    {
        replacements.Clear();
        foreach (var (position, material) in recipe.listRecipe!.Index())
        {
            if (Holds(material.itemId, material.count))
                continue;
            var group = DataManager.Instance.GetCraftRecipeReplaceGroup(recipe.listRecipeReplaceGroup![position]);
            if (group?.Values.LastOrDefault(row => Holds(row.itemId, row.itemCount)) is not { } standIn)
                return false;
            replacements[position] = new(standIn.itemId, standIn.itemCount);
        }
        return true;

        static bool Holds(int itemId, long count) => InventoryManager.instance.GetItemHaveCount_byItemId(itemId) >= count;
    }
}
