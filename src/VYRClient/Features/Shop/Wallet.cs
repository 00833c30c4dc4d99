using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The player's balances, by currency.</summary>
public static class Wallet
{
    public static long Gold => Of(eCurrencyType.Gold);
    public static long Cash => Of(eCurrencyType.Cash);

    public static Currency.Balances Balances => new(AccountInfo.Instance.userInfo!, AccountInfo.Instance.GetCurrentCharaceter()!, DungeonManager.Instance.myTicket);

    /// <summary>Returns the balance of a currency; 0 before a character is selected.</summary>
    public static long Of(eCurrencyType currency)
    {
        if (AccountInfo.Instance.GetCurrentCharaceter() is null)
            return 0;
        return Currency.Of(currency)?.Count(Balances) ?? 0;
    }

    /// <summary>Returns the backpack's count of an item, or the balance for gold and cash.</summary>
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

    /// <summary>Returns the text key for an insufficient balance; null for currencies that shops do not accept.</summary>
    public static string? LackTextKeyOf(eCurrencyType? currency) => currency switch
    {
        eCurrencyType.Gold => "UIShopInsufficientGold",
        eCurrencyType.Cash => "UIShopInsufficientCrystal",
        eCurrencyType.Mileage => "UIShopInsufficientMileage",
        _ => null,
    };

    /// <summary>Whether the player can pay a price in a shop.</summary>
    /// <param name="message">what the player lacks; empty if the balance suffices, or if shops do not accept the currency</param>
    public static bool CanPay(eCurrencyType currency, long price, out string message)
    {
        message = "";
        if (LackTextKeyOf(currency) is not { } lackKey)
            return false;
        if (Of(currency) >= price)
            return true;
        message = Localization.Get(lackKey)!;
        return false;
    }

    /// <param name="keyPerCurrency">format of the icons' keys, with {0} for the currency, for example "spr_price{0}"</param>
    public static void ShowIcon(UIBase ui, string keyPerCurrency, eCurrencyType currency)
    {
        foreach (var each in (ReadOnlySpan<eCurrencyType>)[eCurrencyType.Gold, eCurrencyType.Cash, eCurrencyType.Mileage])
            ui.SetVisible(string.Format(keyPerCurrency, each), each == currency);
    }
}
