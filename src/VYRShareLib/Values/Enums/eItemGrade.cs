namespace VYRShareLib;

/// <summary>The grade of items, pets and costumes.</summary>
public enum eItemGrade
{
    None,
    Normal,
    Rare,
    Epic,
    Hero,
    Legend,
    Myth,
    Unique,
}
