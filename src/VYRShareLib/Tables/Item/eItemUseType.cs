namespace VYRShareLib;

/// <summary>On whom an item is used.</summary>
public enum eItemUseType : byte
{
    None = 0,
    Self = 1,
    Other = 2,
}
