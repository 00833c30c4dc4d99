namespace VYRShareLib;

/// <summary>Buyer in a shop: the player or the merchant.</summary>
public enum eShopType
{
    None = 0,
    BuyShop = 1,
    SellShop = 2,
    __MAX__ = 3,
}
