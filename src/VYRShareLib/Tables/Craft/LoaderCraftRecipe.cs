/*
 * Loads the crafting tables from one JSON file, prepares them for use and answers lookups on them.
 * Read fills the maps and the reward roulette. ConnectCommon then derives the recipe lists, and
 * the material lists within each recipe. Check reports recipes without a cost or with unknown
 * materials and removes them from the map. ConnectCommon and Check need filled maps, as they treat
 * a null map as one without recipes.
 */
namespace VYRShareLib;

/// <summary>Holds the crafting recipes and their categories, the replacements for materials, and the extra rewards.</summary>
[TableRecord]
public partial class LoaderCraftRecipe : BaseLoader
{
    const string FileName = "CraftRecipeTable.json";
    /// <summary>
    /// Passed to the roulette as its range; equals the highest sum that the weights of a reward
    /// group may have.
    /// </summary>
    const int RollRange = 1_000_000;

    [Index(0)] public virtual Dictionary<int, CraftRecipeTable>? _craftTableDict { get; set; }
    [Index(1)] public virtual Dictionary<int, CraftCategoryType>? _craftCategoryTypeDict { get; set; }
    [Index(2)] public virtual Dictionary<int, CraftCategorySubType>? _craftCategorySubTypeDict { get; set; }
    [Index(3)] public virtual Dictionary<int, Dictionary<int, CraftRecipeReplaceTable>>? _craftReplaceTableDict { get; set; } // by groupId, then by itemId
    [Index(4)] public virtual Dictionary<int, CraftGreatRewardTable>? _craftGreatRewardDict { get; set; }

    /// <summary>
    /// Copy of the map's recipes, taken by ConnectCommon.
    /// </summary>
    [JsonIgnore]
    public virtual List<CraftRecipeTable>? listCraftTable { get; set; }

    [JsonIgnore]
    public virtual List<CraftRecipeTable>? listCraftLimitTable { get; set; }

    // Not stored in table files: only servers draw these rewards, and they read the JSON tables.
    readonly Dictionary<int, List<VYRRandom.RandomRouletteUnit>> _greatRewardRoulette = [];
    /// <summary>
    /// Filled by the first GetShownCraftType call and dropped by ConnectCommon, so that newly
    /// loaded categories are sorted again.
    /// </summary>
    CraftCategoryType[]? sortedCraftCategoryTypes;

    /// <summary>
    /// Empty instead of null before the map is filled, so that the queries need no null checks.
    /// </summary>
    IEnumerable<CraftRecipeTable> Recipes => _craftTableDict?.Values ?? Enumerable.Empty<CraftRecipeTable>();

    public override void Read(string dataFilePath)
    {
        var file = $"{dataFilePath}/GameData/{FileName}";
        _craftTableDict = GetDataMap(file, "CraftRecipeTable", (CraftRecipeTable row) => row.craftId);
        // Builds the first map only to reject duplicate keys.
        _craftReplaceTableDict = GetDataMap(file, "CraftRecipeReplaceTable", (CraftRecipeReplaceTable row) => (row.groupId, row.itemId), optional: true).Values
            .GroupBy(row => row.groupId).ToDictionary(group => group.Key, group => group.ToDictionary(row => row.itemId));
        _craftCategoryTypeDict = GetDataMap(file, "CraftCategoryType", (CraftCategoryType row) => row.type);
        _craftCategorySubTypeDict = GetDataMap(file, "CraftCategorySubType", (CraftCategorySubType row) => row.subType);
        _craftGreatRewardDict = GetDataMap(file, "CraftGreatRewardTable", (CraftGreatRewardTable row) => row.greatRewardId, optional: true);

        // Without this, a second Read would add each reward to its group again.
        _greatRewardRoulette.Clear();
        foreach (var row in _craftGreatRewardDict.Values)
        {
            // The unit carries the greatRewardId, which leads from a drawn entry back to its row.
            AddTo(_greatRewardRoulette, row.groupId, new VYRRandom.RandomRouletteUnit { value = row.greatRewardId, probability = row.rewardRate });
        }
    }

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        sortedCraftCategoryTypes = null;
        listCraftTable = [.. Recipes];
        listCraftLimitTable = listCraftTable.FindAll(row => row.craftType == eCraftType.Limit);
        foreach (var row in listCraftTable)
        {
            // The order matters: the equipment check goes through the material list that
            // InitRecipe builds.
            row.InitRecipe();
            row.CheckRecipeEquipItem();
        }
    }

    public override void Check()
    {
        base.Check();
        // Loops over a copy, because Remove takes rows out of the map meanwhile.
        foreach (var row in Recipes.ToList())
        {
            var slots = row.GetSlots();
            // A recipe must cost money or a material in one of the slots 1 to 3. The message below calls this cost a reward.
            var hasMaterial = slots.Take(3).Any(slot => slot is { Item: > 0, Count: > 0 });
            if (row.moneyValue <= 0 && !hasMaterial)
            {
                Remove(row, $"craftRecipeTable Id ({row.craftId})    : reward no exist ");
                // The row is already gone, so its materials are not checked as well.
                continue;
            }
            // If no slot has an unknown item, FirstOrDefault returns a default tuple, whose Item
            // is 0. Empty slots are skipped, so 0 can't be a missing item. One message names the
            // first missing item, even if there are more.
            var missing = slots.FirstOrDefault(slot => slot.Item != 0 && GetItemData_inner(slot.Item) == null).Item;
            if (missing != 0)
                Remove(row, $"craftRecipeTable Id {row.craftId} : recipeId {missing} is not exist in ItemData");
        }
    }

    void Remove(CraftRecipeTable row, string message)
    {
        AddErrorMessage(FileName, message);
        // The map can't be null here, since the rows that Check passes come from it.
        _craftTableDict!.Remove(row.craftId);
    }

    [PublicAPI] public Dictionary<int, CraftRecipeTable> GetAllCraftRecipe() => _craftTableDict ?? [];
    public CraftRecipeTable? GetCraftRecipe(int craftId) => _craftTableDict?.GetValueOrDefault(craftId);
    public CraftRecipeTable[] GetCraftRecipe(int type, int subType) => [.. Recipes.Where(row => row.IsInCategory(type, subType))];

    /// <summary>Returns the recipe at a position of a category. If several recipes have the same position, returns the last one.</summary>
    public CraftRecipeTable? GetCraftRecipe(int type, int subType, int listNumber) =>
        Recipes.LastOrDefault(row => row.IsInCategory(type, subType) && row.listNumber == listNumber);

    /// <summary>
    /// A recipe without an NPC list is offered by none.
    /// </summary>
    [PublicAPI] public CraftRecipeTable[] GetAllCraftRecipeByNpc(int npcId) => [.. Recipes.Where(row => row.npcId?.Contains(npcId) == true)];
    [PublicAPI] public List<CraftRecipeTable>? GetCraftLimitRecipeTables() => listCraftLimitTable;
    public CraftRecipeTable? GetCraftRecipeByItemId(int itemId) => _craftTableDict.FindRow(itemId, static (row, itemId) => row.craftItem == itemId);
    public bool IsCraftBy(int itemId) => GetCraftRecipeByItemId(itemId) != null;

    /// <summary>
    /// In the map's order; GetShownCraftType sorts them for display.
    /// </summary>
    public CraftCategoryType[] GetCraftType() => [.. _craftCategoryTypeDict?.Values ?? Enumerable.Empty<CraftCategoryType>()];

    /// <summary>Returns the tabs in the order in which they are shown. All callers share the array.</summary>
    public CraftCategoryType[] GetShownCraftType() => sortedCraftCategoryTypes ??= [.. GetCraftType().OrderBy(row => row.sorting).ThenBy(row => row.type)];

    public CraftCategorySubType[] GetCraftSubType(int type) => [.. _craftCategorySubTypeDict?.Values.Where(row => row.type == type) ?? []];

    /// <summary>Returns the materials of a replacement group by itemId.</summary>
    public Dictionary<int, CraftRecipeReplaceTable>? GetCraftRecipeReplaceGroup(int groupId) => _craftReplaceTableDict?.GetValueOrDefault(groupId);

    public CraftGreatRewardTable? GetCraftGreatRewardData(int dataId) => _craftGreatRewardDict?.GetValueOrDefault(dataId);

    /// <summary>
    /// Draws one reward of a group by weight. Null if the group has no rewards or the roulette
    /// draws none.
    /// </summary>
    public CraftGreatRewardTable? GetRandomGreatRewardData(int groupId)
    {
        if (!_greatRewardRoulette.TryGetValue(groupId, out var rewards))
            return null;
        var isDrawn = VYRRandom.Instance.Roulette(rewards, out var index, out _, RollRange);
        // The index is a position in the group's list, not an id, so the unit's value is needed to
        // find the row.
        return isDrawn ? GetCraftGreatRewardData(rewards[index].value) : null;
    }
}
