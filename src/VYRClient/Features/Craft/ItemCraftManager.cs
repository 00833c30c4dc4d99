using VYRShareLib;

namespace VYRClient;

/// <summary>Finds recipes that can be crafted with the items in the backpack.</summary>
public class ItemCraftManager : iContents
{
    /// <summary>A replacement for a material, with the number that one craft needs.</summary>
    public readonly record struct ReplaceStuffItemInfo(int itemID, int count);

    public static ItemCraftManager Instance => ContentsManager.Get<ItemCraftManager>(eContentsType.Craft)!;

    public List<CraftRecipeTable> listAllCraft => DataManager.Instance.loaderCraft?.listCraftTable ?? [];

    public static bool isLackMoney(CraftRecipeTable? table) => table is null || HeldMoney(table) < table.moneyValue;

    /// <summary>Returns the player's amount of the recipe's currency.</summary>
    public static long HeldMoney(CraftRecipeTable table)
    {
        table.GetNeedMoney(craftCount: 1, out var currency, out _);
        return Wallet.Of(currency);
    }

    [PublicAPI] public CraftCategoryType? GetCraftType(int craftTypeId) => Array.FindLast(DataManager.Instance.GetCraftType(), category => category.type == craftTypeId);

    /// <summary>Finds an item's first recipe for which the player has the materials. Ignores the fee.</summary>
    /// <param name="replaceStuffItemInfoDic">receives the replacement materials; each key is the index of the replaced material in the recipe</param>
    public bool GetCanCraftByItemID(int itemID, out CraftRecipeTable? craftRecipeTable, Dictionary<int, ReplaceStuffItemInfo> replaceStuffItemInfoDic)
    {
        // Finds the item's first recipe for which the player has all materials. HasMaterials also fills the dictionary.
        craftRecipeTable = listAllCraft.Find(recipe => recipe.craftItem == itemID && HasMaterials(recipe, replaceStuffItemInfoDic));
        if (craftRecipeTable is null)
            replaceStuffItemInfoDic.Clear();
        return craftRecipeTable is not null;
    }

    /// <summary>Whether the player has each material or a replacement for it.</summary>
    /// <param name="replacements">receives the replacements; each key is the index of the replaced material in the recipe</param>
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
