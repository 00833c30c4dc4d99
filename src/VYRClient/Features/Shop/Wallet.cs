using VYRShareLib;

namespace VYRClient;

/// <summary>The currencies that shops take.</summary>
public static class Wallet
{
    public static long Gold => AccountInfo.Instance.GetCurrentCharaceter()?.gold ?? 0;
    public static long Cash => AccountInfo.Instance.userInfo?.GetCash() ?? 0;

    /// <summary>How much of one the player has; 0 of any that no shop takes.</summary>
    public static long Of(eCurrencyType currency) => currency switch
    {
        eCurrencyType.Gold => Gold,
        eCurrencyType.Cash => Cash,
        eCurrencyType.Mileage => AccountInfo.Instance.userInfo?.mileage ?? 0,
        _ => 0,
    };

    public static string IconOf(eCurrencyType currency) => PriceIcons.Of(currency switch
    {
        eCurrencyType.Gold => PopUpPrice.ePriceType.Gold,
        eCurrencyType.Cash => PopUpPrice.ePriceType.Cash,
        eCurrencyType.Mileage => PopUpPrice.ePriceType.Mileage,
        _ => PopUpPrice.ePriceType.None,
    });

    /// <summary>Shows one of three pictures, whose keys have "Gold", "Cash" and "Mileage" in the pattern's place.</summary>
    public static void ShowIcon(UIBase ui, string pattern, eCurrencyType currency)
    {
        foreach (var each in (ReadOnlySpan<eCurrencyType>)[eCurrencyType.Gold, eCurrencyType.Cash, eCurrencyType.Mileage])
            ui.SetVisible(string.Format(pattern, each), each == currency);
    }
}
