namespace VYRShareLib;

/// <summary>A bag of a character.</summary>
[WireEnum(662)]
public enum eInventoryType
{
    Backpack = 0,
    Warehouse = 1,
    Equip = 2,
    PKDropBag = 3,
    __MAX__ = 4,
}
