/*
 * Draws the tab's name anew whenever a main category is assigned; the initial empty category
 * bypasses the setter and draws nothing.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public class CardAuctionMainType : CardAuctionCategory
{
    public AuctionCategoryType mainType
    {
        get;
        set
        {
            field = value;
            ShowName(value.typeLocalKey);
        }
    } = new();

    public static CardAuctionMainType? CreateCard(SceneObject parent) => CardGrid.Create<CardAuctionMainType>(parent);
}
