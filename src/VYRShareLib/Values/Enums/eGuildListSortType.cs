/*
 * Selects whether a guild list is sorted by count or by rank.
 */
namespace VYRShareLib;

[WireEnum(689)]
public enum eGuildListSortType
{
    None = 0,
    Count = 1,
    Rank = 2,
}
