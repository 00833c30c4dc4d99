namespace VYRShareLib;

/// <summary>Obstacle to moving a character to another server.</summary>
[WireEnum(707)]
public enum eMigrationCondition
{
    Guild = 0,
    Auction = 1,
    Mail = 2,
    TradeWeapon = 3,
    TradeArmor = 4,
    TradeAccessory = 5,
    PKDropBag = 6,
    UnableMoveItem = 7,
}
