namespace VYRShareLib;

[TableRecord]
public class ShopItemData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1), RefersTo("ShopGroupData.shopGroup")] public virtual short shopGroup { get; set; }
    [Index(2), RefersTo("ItemData.itemId")] public virtual int itemID { get; set; }
    [Index(3)] public virtual int buyType { get; set; } // an eCurrencyType, the same for the whole shop
    [Index(4)] public virtual int buyPrice { get; set; } // of one, before taxes
    [Index(5)] public virtual int dailyCount { get; set; } // for each character, -1 without limit

    /// <summary>Returns the tax on one item: at least 1, unless the rate is 0.</summary>
    /// <param name="tax">percent</param>
    public int GetTaxPrice(int tax) => tax < 1 ? 0 : Math.Max(1, (int)(tax * 0.01 * buyPrice));
}
