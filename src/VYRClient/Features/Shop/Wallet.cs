using VYRShareLib;

namespace VYRClient;

/// <summary>What the player has of the currencies.</summary>
public static class Wallet
{
    public static long Gold => Of(eCurrencyType.Gold);
    public static long Cash => Of(eCurrencyType.Cash);

    public static Currency.Balances Balances => new(AccountInfo.Instance.userInfo!, AccountInfo.Instance.GetCurrentCharaceter()!, DungeonManager.Instance.myTicket);

    /// <summary>0 as long as no character is chosen.</summary>
    public static long Of(eCurrencyType currency) => AccountInfo.Instance.GetCurrentCharaceter() is null ? 0 : Currency.Of(currency)?.Count(Balances) ?? 0;

    /// <summary>How much the player has of a currency, or of an item in the backpack.</summary>
    public static long Owned(ItemData item)
    {
        if (item.IsGold())
            return Gold;
        return item.IsCash() ? Cash : InventoryManager.instance.GetBackpackItemCount(item.itemId);
    }

    public static string IconOf(eCurrencyType currency) => PriceIcons.Of(currency switch
    {
        eCurrencyType.Gold => PopUpPrice.ePriceType.Gold,
        eCurrencyType.Cash => PopUpPrice.ePriceType.Cash,
        eCurrencyType.Mileage => PopUpPrice.ePriceType.Mileage,
        _ => PopUpPrice.ePriceType.None,
    });

    /// <summary>The text for who has too little of a currency that shops take, none for any other.</summary>
    public static string? LackOf(eCurrencyType? currency) => currency switch
    {
        eCurrencyType.Gold => "UIShopInsufficientGold",
        eCurrencyType.Cash => "UIShopInsufficientCrystal",
        eCurrencyType.Mileage => "UIShopInsufficientMileage",
        _ => null,
    };

    /// <summary>Shows one of three pictures, whose keys have "Gold", "Cash" and "Mileage" in the pattern's place.</summary>
    public static void ShowIcon(UIBase ui, string pattern, eCurrencyType currency)
    {
        foreach (var each in (ReadOnlySpan<eCurrencyType>)[eCurrencyType.Gold, eCurrencyType.Cash, eCurrencyType.Mileage])
            ui.SetVisible(string.Format(pattern, each), each == currency);
    }
}
