namespace VYRShareLib;

/// <summary>Whether items of a kind share a slot of the bag.</summary>
public enum eItemStackType
{
    NotStackable = 0,
    Stackable = 1,
    NotCombine = 2,
}
