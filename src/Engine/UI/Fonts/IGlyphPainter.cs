namespace Engine;

/// <summary>Renders glyphs. The window implements it; without a window no glyph is rendered.</summary>
public interface IGlyphPainter
{
    /// <summary>Returns the glyph's coverage at the requested size, or an empty picture for a blank glyph such as a space.</summary>
    GlyphPicture Paint(in GlyphRequest request);
}
