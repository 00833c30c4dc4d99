/*
 * Draws the tab's name from subTypeLocalKey on each assignment; until the first one, the card
 * holds an empty sub-category.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public class CardAuctionSubType : CardAuctionCategory
{
    public AuctionCategorySubType subType
    {
        get;
        set
        {
            field = value;
            ShowName(value.subTypeLocalKey);
        }
    } = new();

    public static CardAuctionSubType? CreateCard(SceneObject parent) => CardGrid.Create<CardAuctionSubType>(parent);
}
