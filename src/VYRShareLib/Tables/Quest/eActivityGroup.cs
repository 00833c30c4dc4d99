namespace VYRShareLib;

/// <summary>The heading under which an achievement is listed.</summary>
public enum eActivityGroup
{
    None = 0,
    Task = 1,
    Growth = 2,
    Economy = 3,
    Life = 4,
    Challenge = 5,
    Feat = 6,
    Collection = 7,
}
