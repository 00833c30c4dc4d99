/*
 * Loads the shops of the NPCs and their goods from one JSON file and answers lookups by shop and
 * by product. Read builds both dictionaries, and Check then walks the goods to report rows with a
 * bad id, shop, item or currency. Lookups give null for unknown keys and also before anything is
 * loaded.
 */
namespace VYRShareLib;

/// <summary>The shops of the NPCs and their goods.</summary>
[TableRecord]
public partial class LoaderShopItem : BaseLoader
{
    const string FileName = "ShopItemData.json";

    [Index(0)] public virtual Dictionary<short, Dictionary<int, ShopItemData>>? _shopItemDic { get; set; }
    [Index(1)] public virtual Dictionary<short, ShopGroupData>? _shopGroupDic { get; set; }

    public override void Read(string dataFilePath)
    {
        var file = $"{dataFilePath}/GameData/{FileName}";
        // The pair is the key, so one id may stand in two shops: (1, 5) and (2, 5) are different
        // goods. As the pairs are unique, the inner ToDictionary cannot meet an id twice within a
        // shop.
        _shopItemDic = GetDataMap(file, "ShopItemData", (ShopItemData row) => (row.shopGroup, row.id)).Values
            .GroupBy(row => row.shopGroup).ToDictionary(group => group.Key, group => group.ToDictionary(row => row.id));
        _shopGroupDic = GetDataMap(file, "ShopGroupData", (ShopGroupData row) => row.shopGroup);
    }

    public override void Check()
    {
        base.Check();
        foreach (var rows in _shopItemDic?.Values ?? Enumerable.Empty<Dictionary<int, ShopItemData>>())
        {
            // Starts anew for each shop. 0 means that no currency is known yet, so the first row
            // with another value sets what later rows must match: with 2, 2, 3 the third row is
            // refused.
            var buyType = 0;
            foreach (var row in rows.Values)
            {
                void Refuse(string reason) => AddErrorMessage(FileName, $"id ({row.id})    : {reason}");

                if (row.id == 0)
                    Refuse("id is invalid");
                if (GetShopGroup(row.shopGroup) == null)
                    Refuse("shopGroup is invalid");
                if (GetItemData_inner(row.itemID) == null)
                    Refuse("itemID is invalid");
                if (buyType == 0)
                    buyType = row.buyType;
                else if (row.buyType != buyType)
                    Refuse("buyType is invalid (same shopGroup must same buyType)");
                // Tested for each row on its own, since a shop whose rows all agree may still
                // agree on an unsupported currency.
                if ((eCurrencyType)row.buyType is not (eCurrencyType.Gold or eCurrencyType.Cash or eCurrencyType.Mileage))
                    Refuse("buyType is not (gold || cash || mileage)");
            }
        }
    }

    /// <summary>Returns the goods of a shop, or null.</summary>
    public Dictionary<int, ShopItemData>? GetShopItemDict(short shopGroup) => _shopItemDic?.GetValueOrDefault(shopGroup);

    public ShopItemData? GetShopItemData(short shopGroup, int shopId) => GetShopItemDict(shopGroup)?.GetValueOrDefault(shopId);
    public ShopGroupData? GetShopGroup(short shopGroup) => _shopGroupDic?.GetValueOrDefault(shopGroup);
    [PublicAPI] public Dictionary<short, ShopGroupData>? GetShopGroupDict() => _shopGroupDic;
}
