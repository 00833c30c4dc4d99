/*
 * Maps a price type to its sprite name; None and undefined values give an empty string instead of
 * an exception.
 */
namespace VYRClient;

/// <summary>Sprite names of the currencies.</summary>
public static class PriceIcons
{
    public static string Of(PopUpPrice.ePriceType type) => type switch
    {
        PopUpPrice.ePriceType.Gold => "common_icon_coin",
        PopUpPrice.ePriceType.Cash => "common_icon_cash",
        PopUpPrice.ePriceType.Mileage => "icon_mileage",
        PopUpPrice.ePriceType.GP => "common_icon_point_sgp",
        _ => "",
    };
}
