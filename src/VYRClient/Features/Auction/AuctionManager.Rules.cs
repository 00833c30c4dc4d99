using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The limits, fees and texts that the screens of the auction house share.
public partial class AuctionManager
{
    /// <summary>Commission of the auction house in percent, on top of the castle's tax.</summary>
    public const int HouseCommission = 2;

    public static LoaderAuction Table => DataManager.Instance.loaderAuction ?? new();

    public static int SELL_REGISTER_MAX_COUNT => Limits.sellRegisterMaxCount;
    public static int SELL_MIN_PRICE => Limits.sellMinCash;
    public static int SELL_MAX_PRICE => Limits.sellMaxCash;
    public static int SELL_WAITING_TIME => Limits.sellWaitingTime;
    public static int SELL_COMMISSION_RATE => Limits.sellCommissionRate;
    public static int SEARCH_COUNT_PER_PAGE => Limits.searchCountPerPage;
    public static int AUCTION_LIMIT_LEVEL => Limits.auctionLimitLevel;
    public static int BUY_HISTORY_STORAGE_DATE => Limits.buyHistoryStorageDate;
    public static int SELL_HISTORY_STORAGE_DATE => Limits.sellHistoryStorageDate;

    static AuctionConfigConstant Limits => Table.configConstant ?? new();

    /// <summary>Returns an item's auction row, shared by all its enchant levels. Null if it cannot be auctioned.</summary>
    public static AuctionTable? RowOf(ItemData? item) => item is null ? null : Table.GetAuctionDataOf(item);

    /// <summary>Returns the fee for a listing, in gold.</summary>
    public static long GetSellRegistFee(int day, long price) => price * (Table.GetAuctionSellPeriod(day)?.cost ?? 0);

    /// <summary>Returns the castle's tax plus the commission, in percent.</summary>
    public static int GetCurrentCommision(int castleId = ShopManager.TaxingCastle) => SiegeManager.instance.GetTaxRate(castleId) + HouseCommission;

    public static TimeSpan GetRemainTime(DateTime endTime) => GameManager.Instance.GetRemainClientTimeSpan(endTime);

    public static string GetRemainTimeString(TimeSpan left) => left.TotalSeconds < 1 ? "-" : TimeText.LeftWithDays(left);

    public static string? GetAuctionStateString(eAuctionState state) => state switch
    {
        eAuctionState.Register => Localization.Get("UIAuctionSaleAtmosphere"),
        eAuctionState.Selling => Localization.Get("UIAuctionSaleIng"),
        eAuctionState.Selled => Localization.Get("UIAuctionSaleSuccess"),
        eAuctionState.Expired => Localization.Get("UIAuctionSaleFaile"),
        eAuctionState.Cancel => Localization.Get("UIAuctionSaleCancellButton"),
        eAuctionState.Calculate => Localization.Get("UIAuctionSalecalculateButton"),
        >= eAuctionState.RegisterWait when Enum.IsDefined(state) => "-", // all waiting states
        _ => "",
    };

    /// <summary>Returns the period that market prices cover.</summary>
    /// <param name="dateIdx">last day of the period, in the form yyyyMMdd</param>
    public static string MakeStorageDateToString(int dateIdx, int storageDays, int auctionOpenIdx)
    {
        if (Day(dateIdx) is not { } end)
            return "";
        var start = end.AddDays(-storageDays);
        if (Day(auctionOpenIdx) is { } opening && opening > start)
            start = opening;
        return string.Create(CultureInfo.InvariantCulture, $"{start:yyyy.MM.dd} ~ {end:yyyy.MM.dd}");

        static DateTime? Day(int digits) =>
            DateTime.TryParseExact($"{digits}", "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day) ? day : null;
    }

    public static List<int> GetOptionReforge() => Checked(PopupAuctionSearchOption.GetAuctionSearchOption_Reforge());
    public static List<int> GetOptionReforgeEnchant() => Checked(PopupAuctionSearchOption.GetAuctionSearchOption_ReforgeEnchant());

    static List<int> Checked(List<bool> flags) => [.. Enumerable.Range(0, flags.Count).Where(index => flags[index])];
}
