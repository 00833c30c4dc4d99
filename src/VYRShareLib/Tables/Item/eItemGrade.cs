namespace VYRShareLib;

/// <summary>How rare an item or a pet is.</summary>
public enum eItemGrade
{
    None = 0,
    Normal = 1,
    Rare = 2,
    Epic = 3,
    Hero = 4,
    Legend = 5,
    Myth = 6,
    Unique = 7,
}
