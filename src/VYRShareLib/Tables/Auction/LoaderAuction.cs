/*
 * Loads the auction tables from one JSON file and finds item rows by item, enchant group, auction
 * id or subcategory. Read fills the main dictionary by itemId, ConnectCommon builds three indexes
 * from it, and Check reports bad rows and removes those without an item. The indexes share the row
 * objects with the dictionary, so a row has to leave all four together, as Remove does. Until
 * ConnectCommon has run, only the lookup by itemId can find a row.
 */
namespace VYRShareLib;

/// <summary>Holds the items that can be auctioned, their categories and the auction house's rules.</summary>
[TableRecord]
public partial class LoaderAuction : BaseLoader
{
    /// <summary>
    /// Only labels the error messages of Check; Read builds its own path.
    /// </summary>
    const string FileName = "AuctionTable.json";

    // Indexes of _auctionTableDict, filled when the tables are linked.
    readonly Dictionary<int, List<AuctionTable>> _auctionTableBySubTypeDict = [];
    /// <summary>
    /// Covers only rows with a group above 0. Rows without a group would otherwise all compete for
    /// the key 0 and be reported as duplicates.
    /// </summary>
    readonly Dictionary<int, AuctionTable> _auctionTableByEnchantGroupDict = [];
    readonly Dictionary<int, AuctionTable> _auctionTableByAuctionIdDict = [];

    [Index(0)] public virtual Dictionary<int, AuctionTable>? _auctionTableDict { get; set; } // by itemId
    [Index(1)] public virtual Dictionary<int, AuctionCategoryType>? _auctionCategoryTypeDict { get; set; }
    [Index(2)] public virtual Dictionary<int, AuctionCategorySubType>? _auctionCategorySubTypeDict { get; set; }
    [Index(3)] public virtual Dictionary<int, AuctionSellPeriod>? _auctionSellPeriodDict { get; set; } // by days
    [Index(4)] public virtual AuctionConfigConstant? configConstant { get; set; }

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/auctionData.json";
        _auctionTableDict = GetDataMap(file, "auctionItemData", (AuctionTable row) => row.itemId);
        _auctionCategoryTypeDict = GetDataMap(file, "AuctionCategoryType", (AuctionCategoryType row) => row.type);
        _auctionCategorySubTypeDict = GetDataMap(file, "AuctionCategorySubType", (AuctionCategorySubType row) => row.subType);
        _auctionSellPeriodDict = GetDataMap(file, "AuctionSellPeriod", (AuctionSellPeriod row) => row.day);
        configConstant = GetDataObject<AuctionConfigConstant>(file, "AuctionConfigConstant");
    }

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        // Without clearing, linking a second time would list each row twice in its subcategory and
        // report its auction id as duplicated.
        _auctionTableBySubTypeDict.Clear();
        _auctionTableByEnchantGroupDict.Clear();
        _auctionTableByAuctionIdDict.Clear();
        foreach (var row in GetAuctionData())
        {
            AddTo(_auctionTableBySubTypeDict, row.subType, row);

            // Of several rows with the same key the first one is indexed. The others can still be found by itemId.
            if (row.enchantGroup > 0)
            {
                if (!_auctionTableByEnchantGroupDict.TryAdd(row.enchantGroup, row))
                    VYRLog.Error($"Duplicated enchantGroup {row.enchantGroup} in the auction table");
            }
            if (!_auctionTableByAuctionIdDict.TryAdd(row.auctionId, row))
                VYRLog.Error($"Duplicated AuctionID {row.auctionId}");
        }
    }

    /// <summary>
    /// Reports at most one problem per row, the first that applies. Only a missing item removes the
    /// row; the other two problems leave it in place, and lookups still return it.
    /// </summary>
    public override void Check()
    {
        base.Check();
        // GetAuctionData returns a copy, so the loop may remove rows.
        foreach (var row in GetAuctionData())
        {
            if (GetItemData_inner(row.itemId) is not { } item)
            {
                AddErrorMessage(FileName, $"auctionTable Id {row.auctionId} is not exist in ItemData");
                Remove(row);
            }
            else if (!item.isTrade)
            {
                AddErrorMessage(FileName, $"auctionTable Id {row.auctionId} is can't trade in ItemData ");
            }
            else if (item.enchantGroup != row.enchantGroup)
            {
                // GetAuctionDataOf searches by the item's group, so a mismatch can hide the row:
                // if the item has group 7 and its row has 0, the search for 7 does not reach this
                // row.
                AddErrorMessage(FileName, $"auctionTable Id {row.auctionId} is diff enchantGroup in ItemData ");
            }
        }
    }

    void Remove(AuctionTable row)
    {
        // The dictionary cannot be null here, because the row comes from GetAuctionData, which
        // yields no rows without it.
        _auctionTableDict!.Remove(row.itemId);
        // A list that loses its last row stays in the index, so that subcategory then gives an
        // empty list instead of null.
        GetAuctionDataBySubType(row.subType)?.Remove(row);
        // The index may hold another row with the same group, which must stay. If A and B share
        // group 7 and A is indexed, removing B leaves A in place. Removing A empties the entry,
        // and B does not take it over. The auction id below follows the same rule.
        if (GetAuctionDataByEnchantGroup(row.enchantGroup) == row)
            _auctionTableByEnchantGroupDict.Remove(row.enchantGroup);
        if (GetAuctionDataByAuctionId(row.auctionId) == row)
            _auctionTableByAuctionIdDict.Remove(row.auctionId);
    }

    /// <summary>
    /// Hands out the dictionary itself. Adding or removing rows through it would leave the three
    /// indexes out of step.
    /// </summary>
    public Dictionary<int, AuctionTable>? GetAuctionDataDic() => _auctionTableDict;
    /// <summary>
    /// The list is new on each call, but its rows are the shared objects.
    /// </summary>
    public List<AuctionTable> GetAuctionData() => _auctionTableDict == null ? [] : [.. _auctionTableDict.Values];
    public AuctionTable? GetAuctionDataByItemId(int itemId) => _auctionTableDict?.GetValueOrDefault(itemId);
    public AuctionTable? GetAuctionDataByEnchantGroup(int enchantGroup) => _auctionTableByEnchantGroupDict.GetValueOrDefault(enchantGroup);
    /// <summary>
    /// Returns the index's own list, which Remove shortens, or null if no row was linked under the
    /// subcategory.
    /// </summary>
    public List<AuctionTable>? GetAuctionDataBySubType(int subType) => _auctionTableBySubTypeDict.GetValueOrDefault(subType);
    public AuctionTable? GetAuctionDataByAuctionId(int auctionId) => _auctionTableByAuctionIdDict.GetValueOrDefault(auctionId);

    /// <summary>Returns the row under which an item is listed, at any enchant level.</summary>
    public AuctionTable? GetAuctionDataOf(ItemData item) => item.enchantGroup != 0 ? GetAuctionDataByEnchantGroup(item.enchantGroup) : GetAuctionDataByItemId(item.itemId);

    public AuctionCategoryType[]? GetAuctionCategoryTypeArry() => _auctionCategoryTypeDict?.Values.ToArray();
    /// <summary>
    /// Scans all subcategories on each call. A tab without any gives an empty array; null means
    /// that the table is not loaded.
    /// </summary>
    public AuctionCategorySubType[]? GetAuctionSubTypeArry(int type) => _auctionCategorySubTypeDict?.Values.Where(row => row.type == type).ToArray();
    [PublicAPI] public AuctionCategorySubType? GetAuctionCategorySubType(int subType) => _auctionCategorySubTypeDict?.GetValueOrDefault(subType);
    /// <summary>
    /// Null for a number of days that the table does not offer.
    /// </summary>
    public AuctionSellPeriod? GetAuctionSellPeriod(int day) => _auctionSellPeriodDict?.GetValueOrDefault(day);
}
