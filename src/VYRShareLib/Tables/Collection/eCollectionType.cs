namespace VYRShareLib;

/// <summary>A part of the collection book.</summary>
public enum eCollectionType
{
    None = 0,
    Item = 1,
    Monster = 2,
}
