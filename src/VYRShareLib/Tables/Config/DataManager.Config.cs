namespace VYRShareLib;

public partial class DataManager
{
    public ConfigConstant GetConfigConstatant() => loaderConstatant.configConstant;

    /// <summary>What it costs to get back a lost item, or the experience that was lost.</summary>
    public long GetLostRestorePrice(ItemData data, long count, bool isExp, bool isCash)
    {
        const int WholePrice = 10_000;
        var constants = GetConfigConstatant();
        var price = data.restorePrice * count;
        var isExpCost = isExp && constants.expRestoreCost >= 1;
        if (isCash)
        {
            // Without a rate nothing is taken off.
            var cash = constants.cashRestore == 0 ? price : (long)(price / (double)constants.cashRestore);
            return isExpCost ? Math.Max(1, cash * constants.expRestoreCost / WholePrice + 1) : cash + 1;
        }
        return isExpCost ? Math.Max(1, price * constants.expRestoreCost / WholePrice) : price;
    }
}
