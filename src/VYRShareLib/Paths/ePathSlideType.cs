namespace VYRShareLib;

/// <summary>Behaviour of a straight walk at a wall.</summary>
public enum ePathSlideType
{
    None,
    Slide,
    Wallrup, // stops like None
}
