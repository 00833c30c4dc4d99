namespace Engine;

/// <summary>Draws glyph pictures. The window implements it; without one no picture is ever made.</summary>
public interface IGlyphPainter
{
    /// <summary>The glyph's coverage at the asked size, or an empty picture for a glyph without ink.</summary>
    GlyphPicture Paint(in GlyphRequest request);
}
