namespace VYRShareLib;

/// <summary>What is paid for with runes; locked ones are kept in a draw.</summary>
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
