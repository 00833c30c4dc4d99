using SkiaSharp;

namespace Builder.Art;

/// <summary>A sprite to be drawn. Its size is in canvas units, and Scale is the number of pixels for each unit.</summary>
sealed record Picture(string Name, float Width, float Height, Action<SKCanvas> Draw, float Scale = 2);
