namespace VYRShareLib;

/// <summary>What brings a collection on.</summary>
public enum eCollectionCompleteType
{
    None = 0,
    GetItem = 1,
    KillMonster = 2,
}
