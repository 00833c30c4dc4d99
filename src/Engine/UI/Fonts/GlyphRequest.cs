namespace Engine;

/// <summary>
/// A glyph to render, by its index in a face. <c>Size</c> is the height of the em square in pixels. <c>Outline</c> is the number of pixels by which the
/// glyph grows on all sides, to be drawn as an outline behind the normal glyph. <c>Bolder</c> requests heavier strokes, for a family without a bold face.
/// </summary>
public readonly record struct GlyphRequest(FontFace Face, int Glyph, float Size, float Outline, bool Bolder);
