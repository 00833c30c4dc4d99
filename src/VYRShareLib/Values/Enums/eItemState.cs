namespace VYRShareLib;

/// <summary>State of an item that is used, dropped, expired or traded.</summary>
[WireEnum(663)]
public enum eItemState : byte
{
    none = 0,
    use = 1,
    pvpDrop = 2,
    expire = 3,
    tradeGive = 4,
    tradeTake = 5,
    tradeDiv = 6,
    tradeOver = 7,
    auctionRegisterWait = 10,
}
