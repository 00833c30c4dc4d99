using SkiaSharp;

namespace Builder.Art;

/// <summary>
/// A sprite to be drawn: its size in canvas units, and the method that draws it. (0, 0) is the top left corner of the widget
/// that will show it. Most sprites have 2 pixels for each unit, so that they stay sharp in large windows.
/// </summary>
sealed record Picture(string Name, float Width, float Height, Action<SKCanvas> Draw, float Scale = 2);
