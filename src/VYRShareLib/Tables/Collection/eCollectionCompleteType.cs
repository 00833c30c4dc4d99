namespace VYRShareLib;

/// <summary>Action that makes progress in a collection.</summary>
public enum eCollectionCompleteType
{
    None = 0,
    GetItem = 1,
    KillMonster = 2,
}
