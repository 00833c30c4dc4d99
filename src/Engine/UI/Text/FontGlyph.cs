namespace Engine;

/// <summary>Which face draws a character, by which glyph, and how far that moves the pen at size 1.</summary>
public readonly record struct FontGlyph(FontFace Face, int Glyph, float Advance, bool IsBolder);
