namespace VYRShareLib;

/// <summary>Kind of item that an equipment slot takes.</summary>
public enum eItemEquipType
{
    None = 0,
    Weapon = 1,
    Armor = 2,
    Accessory = 3,
    Ride = 4,
    Shard = 5,
}
