namespace VYRShareLib;

/// <summary>The shape of the place that sets something off.</summary>
public enum eAreaType
{
    None = 0,
    Point = 1,
    Rectangle = 2,
    Circle = 3,
    Polygon = 4,
}
