namespace VYRShareLib;

/// <summary>The hand that holds a weapon.</summary>
public enum eEquipHand : byte
{
    None = 0,
    Left = 1,
    Right = 2,
    Dual = 3,
}
