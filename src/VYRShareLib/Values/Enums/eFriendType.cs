namespace VYRShareLib;

/// <summary>Contact list that a character is on.</summary>
[WireEnum(685)]
public enum eFriendType
{
    None = 0,
    Friend = 1,
    Hostile = 2,
    [WireAlias(4)] Block = 3,
    Max = 3,
}
