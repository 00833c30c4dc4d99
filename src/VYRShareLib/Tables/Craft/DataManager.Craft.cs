/*
 * Passes crafting queries on to loaderCraft, which owns the data. GetAllCraftRecipe hands out the
 * loader's own map and GetCraftType its cached array, so a caller that changes either changes it
 * for others too. The lookups by category or NPC build a new array and return an empty one if
 * nothing matches.
 */
namespace VYRShareLib;

public partial class DataManager
{
    [PublicAPI] public Dictionary<int, CraftRecipeTable> GetAllCraftRecipe() => loaderCraft.GetAllCraftRecipe();
    [PublicAPI] public CraftRecipeTable[] GetAllCraftRecipeByNpc(int npcId) => loaderCraft.GetAllCraftRecipeByNpc(npcId);
    public CraftRecipeTable? GetCraftRecipe(int craftId) => loaderCraft.GetCraftRecipe(craftId);
    public CraftRecipeTable[] GetCraftRecipe(int type, int subType) => loaderCraft.GetCraftRecipe(type, subType);
    public CraftRecipeTable? GetCraftRecipe(int type, int subType, int listNumber) => loaderCraft.GetCraftRecipe(type, subType, listNumber);
    /// <summary>
    /// Null if no recipe makes the item; IsCraftItemList tests just that.
    /// </summary>
    public CraftRecipeTable? GetCraftRecipeByItemId(int itemId) => loaderCraft.GetCraftRecipeByItemId(itemId);
    public bool IsCraftItemList(int itemId) => loaderCraft.IsCraftBy(itemId);
    public Dictionary<int, CraftRecipeReplaceTable>? GetCraftRecipeReplaceGroup(int groupId) => loaderCraft.GetCraftRecipeReplaceGroup(groupId);

    /// <summary>Returns the categories in the order in which they are shown.</summary>
    [PublicAPI] public CraftCategoryType[] GetCraftType() => loaderCraft.GetShownCraftType();

    public CraftCategorySubType[] GetCraftSubType(int type) => loaderCraft.GetCraftSubType(type);
}
