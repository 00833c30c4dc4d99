namespace Engine;

/// <summary>
/// A rendered glyph: coverage from 0 to 255, in rows from the top. <c>Left</c> and <c>Top</c> lead from the pen on the base line
/// to the upper left pixel: right and up are positive.
/// </summary>
public readonly record struct GlyphPicture(int Width, int Height, int Left, int Top, byte[] Coverage);
