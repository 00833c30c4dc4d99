namespace VYRShareLib;

/// <summary>Target of an item.</summary>
public enum eItemUseType : byte
{
    None = 0,
    Self = 1,
    Other = 2,
}
