namespace Engine;

/// <summary>A font by family; glyphs that it lacks come from the fallback families, in their order.</summary>
public sealed record ThemeFont(string Family, int Weight, float Spacing, string[] Fallback);
