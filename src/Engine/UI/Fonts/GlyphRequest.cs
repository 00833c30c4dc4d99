namespace Engine;

/// <summary>
/// A glyph by its number in a face. <c>Size</c> is the height of the em square in pixels. <c>Outline</c> above 0 asks for the
/// glyph grown by so many pixels on all sides, which is drawn behind it. <c>Bolder</c> asks for heavier strokes,
/// because the family has no bold face.
/// </summary>
public readonly record struct GlyphRequest(FontFace Face, int Glyph, float Size, float Outline, bool Bolder);
