namespace VYRShareLib;

/// <summary>The moment at which a linked effect plays.</summary>
public enum eLinkEffectType
{
    None = 0,
    Play = 1, // when the effect stops
    Hit = 2,
    Target = 3,
}
