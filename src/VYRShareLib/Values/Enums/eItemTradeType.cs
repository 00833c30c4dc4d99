namespace VYRShareLib;

/// <summary>Subject of a trade message.</summary>
[WireEnum(698)]
public enum eItemTradeType : byte
{
    none = 0,
    Seller = 1,
    Buyer = 2,
    Item = 3,
    Currency = 4,
}
