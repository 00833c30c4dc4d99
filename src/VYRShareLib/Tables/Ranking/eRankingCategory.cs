namespace VYRShareLib;

/// <summary>The tabs of the ranking window.</summary>
public enum eRankingCategory
{
    None = 0,
    Character = 1,
    Guild = 2,
    Pvp = 3,
    Class = 4,
}
