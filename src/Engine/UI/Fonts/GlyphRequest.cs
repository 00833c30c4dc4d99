namespace Engine;

/// <summary>
/// A glyph by its number in a face. <c>Size</c> is the height of the em square in pixels. <c>Outline</c> above 0 requests the
/// glyph grown by that many pixels on all sides, to be drawn behind it. <c>Bolder</c> requests heavier strokes, for a family
/// without a bold face.
/// </summary>
public readonly record struct GlyphRequest(FontFace Face, int Glyph, float Size, float Outline, bool Bolder);
