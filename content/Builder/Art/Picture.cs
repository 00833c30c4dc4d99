using SkiaSharp;

namespace Builder.Art;

/// <summary>A sprite to draw. Scale is the number of pixels for each canvas unit.</summary>
sealed record Picture(string Name, float Width, float Height, Action<SKCanvas> Draw, float Scale = 2);
