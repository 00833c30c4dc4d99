using static Engine.Desktop.ShaderFeatures;

namespace Engine.Desktop;

/// <summary>Finds the least that the shaders must do for a surface.</summary>
static class ShaderFeatureSelector
{
    /// <summary>Up to so many pixels of its box for each triangle, a thing is lit at its vertices.</summary>
    const float PrelitPixels = 60;

    public static ShaderFeatures For(in DrawItem item, in FrameUniforms light)
    {
        var traits = item.Material.Shading switch
        {
            Shading.Ground => Lit | Prelit | Matt | Ground,
            Shading.Cliffs => Lit | Prelit | Matt | Ground | Cliffs,
            Shading.Cover => Lit | Prelit | Matt | Cover,
            Shading.Lit => Lit | PatternOf(item),
            Shading.Water => Water | PatternOf(item) | (light.IsDim && light.LampsReach(item.Bounds) ? Lamps : None),
            _ => PatternOf(item),
        };
        if (traits == Lit && IsPlainAndFine(item, light))
            traits |= Prelit;
        if (!item.IsSkinned && item.Value(Material.Sway).X > 0)
            traits |= Sways;
        if (item.Renderer.Opacity < 1)
            traits |= Faded;
        if ((traits & Lit) == 0)
            return traits;
        if (item.Renderer.ReceivesShadows && light.ShadowsReach(item.Bounds))
            traits |= GraphicsQuality.HasGraphicsCard ? Shadows | SoftShadows : Shadows;
        return light.LampsReach(item.Bounds) ? traits | Lamps : traits;
    }

    static ShaderFeatures PatternOf(in DrawItem item) => (item.Material.Texture != null ? Textured : None) | (item.Value(Material.Detail).X > 0 ? Patchy : None);

    static bool IsPlainAndFine(in DrawItem item, in FrameUniforms light) =>
        !item.Material.IsTransparent && !item.Material.IsTwoSided && item.Color.W >= 1 && light.PixelsOf(item.Bounds) < PrelitPixels * item.Mesh.TriangleCount;
}
