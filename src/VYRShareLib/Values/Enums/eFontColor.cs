namespace VYRShareLib;

/// <summary>Colour of a chat line.</summary>
[WireEnum(731)]
public enum eFontColor
{
    None = 0,
    Yellow = 1,
    Pink = 2,
    Red = 3,
    Green = 4,
    Blue = 5,
    Brown = 6,
    White = 7,
}
