namespace VYRShareLib;

/// <summary>Order of a guild list.</summary>
[WireEnum(689)]
public enum eGuildListSortType
{
    None = 0,
    Count = 1,
    Rank = 2,
}
