namespace VYRShareLib;

/// <summary>Kind of object that a player uses in a zone.</summary>
[WireEnum(669)]
public enum eObjectType
{
    None = 0,
    Object = 1,
    Item = 2,
    Morph = 3,
    Ride = 4,
}
