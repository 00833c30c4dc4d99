using SkiaSharp;

namespace Builder.Art;

/// <summary>
/// A sprite before it is drawn: its size in canvas units and who draws it. (0, 0) is the top left corner of the widget
/// that will show it. Most are drawn at twice their size, so that they stay sharp in large windows.
/// </summary>
sealed record Picture(string Name, float Width, float Height, Action<SKCanvas> Draw, float Scale = 2);
