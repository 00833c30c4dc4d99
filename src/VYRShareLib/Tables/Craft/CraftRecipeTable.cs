/*
 * Describes one crafting recipe: its product, up to six materials, its price, its place in the
 * crafting tabs and its limit. The indexed members are the stored columns. The three JsonIgnore
 * members at the end are derived from them by InitRecipe and CheckRecipeEquipItem, and have to be
 * derived again when a material column changes.
 */
namespace VYRShareLib;

[TableRecord]
public partial class CraftRecipeTable
{
    /// <summary>
    /// Key of the loader's recipe map.
    /// </summary>
    [Index(0)] public virtual int craftId { get; set; }
    [Index(1), RefersTo("ItemData.itemId")] public virtual int craftItem { get; set; }
    [Index(2)] public virtual int craftItemValue { get; set; }
    /// <summary>
    /// Each material slot has three columns: item, count and replacement group. Item 0 means an
    /// empty slot. LoaderCraftRecipe.Check removes a recipe if any other itemId here is missing
    /// from the item table, even when the slot's count is 0.
    /// </summary>
    [Index(3), RefersTo("ItemData.itemId")] public virtual int recipeId1 { get; set; }
    [Index(4)] public virtual int recipeValue1 { get; set; }
    /// <summary>
    /// Names the group whose rows may stand in for this slot's material.
    /// </summary>
    [Index(5), RefersTo("CraftRecipeReplaceTable.groupId")] public virtual int recipeReplaceGroup1 { get; set; }
    [Index(6), RefersTo("ItemData.itemId")] public virtual int recipeId2 { get; set; }
    [Index(7)] public virtual int recipeValue2 { get; set; }
    [Index(8), RefersTo("CraftRecipeReplaceTable.groupId")] public virtual int recipeReplaceGroup2 { get; set; }
    [Index(9), RefersTo("ItemData.itemId")] public virtual int recipeId3 { get; set; }
    [Index(10)] public virtual int recipeValue3 { get; set; }
    [Index(11), RefersTo("CraftRecipeReplaceTable.groupId")] public virtual int recipeReplaceGroup3 { get; set; }
    [Index(12), RefersTo("ItemData.itemId")] public virtual int recipeId4 { get; set; }
    [Index(13)] public virtual int recipeValue4 { get; set; }
    [Index(14), RefersTo("CraftRecipeReplaceTable.groupId")] public virtual int recipeReplaceGroup4 { get; set; }
    [Index(15), RefersTo("ItemData.itemId")] public virtual int recipeId5 { get; set; }
    [Index(16)] public virtual int recipeValue5 { get; set; }
    [Index(17), RefersTo("CraftRecipeReplaceTable.groupId")] public virtual int recipeReplaceGroup5 { get; set; }
    [Index(18), RefersTo("ItemData.itemId")] public virtual int recipeId6 { get; set; }
    [Index(19)] public virtual int recipeValue6 { get; set; }
    [Index(20), RefersTo("CraftRecipeReplaceTable.groupId")] public virtual int recipeReplaceGroup6 { get; set; }
    [Index(21), RefersTo("ItemData.itemId")] public virtual int moneyType { get; set; } // itemId of the currency
    /// <summary>
    /// Price of one craft. At 0 or below, Check demands a material in one of the first three slots.
    /// </summary>
    [Index(22)] public virtual int moneyValue { get; set; }
    [Index(23)] public virtual int successRate { get; set; } // in millionths
    [Index(24), RefersTo("CraftCategoryType.type")] public virtual int type { get; set; }
    [Index(25), RefersTo("CraftCategorySubType.subType")] public virtual int subType { get; set; }
    /// <summary>
    /// Position within the type and subType, by which GetCraftRecipe can find the recipe.
    /// </summary>
    [Index(26)] public virtual int listNumber { get; set; }
    [Index(27), RefersTo("BaseData.characterId")] public virtual int[]? npcId { get; set; } // NPCs that offer the recipe
    [Index(28)] public virtual int greatRewardRate { get; set; }
    [Index(29), RefersTo("CraftGreatRewardTable.groupId")] public virtual int greatRewardGroup { get; set; }
    /// <summary>
    /// Limit puts the recipe into the loader's listCraftLimitTable.
    /// </summary>
    [Index(30)] public virtual eCraftType craftType { get; set; }
    [Index(31)] public virtual int craftLimitCount { get; set; }
    /// <summary>
    /// Values other than daily, weekly and monthly mean that the count is not reset.
    /// </summary>
    [Index(32)] public virtual eResetType craftLimitReset { get; set; }
    /// <summary>
    /// Read for a weekly reset; daily and monthly resets ignore it.
    /// </summary>
    [Index(33)] public virtual DayOfWeek craftLimitResetDayOfWeek { get; set; }

    /// <summary>Materials of one craft, without empty slots.</summary>
    [JsonIgnore]
    public virtual List<ItemIdCountPair>? listRecipe { get; set; }

    /// <summary>Replacement groups of all six material slots.</summary>
    [JsonIgnore]
    public virtual List<int>? listRecipeReplaceGroup { get; set; }

    /// <summary>Whether one of the materials is equipment.</summary>
    [JsonIgnore]
    public virtual bool isContainEquip { get; set; }
}
