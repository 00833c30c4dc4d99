namespace VYRShareLib;

/// <summary>The actions with runes that have a cost. A draw keeps locked runes.</summary>
public enum eRuneWordCost
{
    None = 0,
    Free = 1,
    NoLock = 2,
    LockOne = 3,
    LockTwo = 4,
    LockThree = 5,
    Reset = 6,
}
