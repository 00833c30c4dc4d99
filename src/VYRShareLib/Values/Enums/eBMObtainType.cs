namespace VYRShareLib;

/// <summary>How a bought product reaches the player.</summary>
[WireEnum(696)]
public enum eBMObtainType
{
    None = 0,
    Mail = 1,
    ItemUnboxing = 2,
    Inventory = 3,
    Migration = 4,
}
