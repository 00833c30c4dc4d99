namespace VYRShareLib;

/// <summary>Shape of the area that fires a trigger.</summary>
public enum eAreaType
{
    None = 0,
    Point = 1,
    Rectangle = 2,
    Circle = 3,
    Polygon = 4,
}
