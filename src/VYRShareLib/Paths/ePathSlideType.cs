namespace VYRShareLib;

/// <summary>What a straight walk does at a wall.</summary>
public enum ePathSlideType
{
    None,
    Slide,
    Wallrup, // stops like None
}
