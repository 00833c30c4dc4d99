namespace VYRShareLib;

public partial class DataManager
{
    public ConfigConstant GetConfigConstatant() => loaderConstatant.configConstant;

    /// <summary>Returns the price for restoring lost items or lost experience.</summary>
    public long GetLostRestorePrice(ItemData data, long count, bool isExp, bool isCash)
    {
        const int WholePrice = 10_000; // the unit of expRestoreCost
        var constants = GetConfigConstatant();
        var price = data.restorePrice * count;
        // Experience costs only a part of the price, but all of it if the part is not set.
        var isExpCost = isExp && constants.expRestoreCost >= 1;
        if (isCash)
        {
            // Without an exchange rate, cash and gold prices are the same.
            var cash = constants.cashRestore == 0 ? price : (long)(price / (double)constants.cashRestore);
            // Adds 1 to round up, even if the price is whole already.
            return isExpCost ? Math.Max(1, cash * constants.expRestoreCost / WholePrice + 1) : cash + 1;
        }
        return isExpCost ? Math.Max(1, price * constants.expRestoreCost / WholePrice) : price;
    }
}
