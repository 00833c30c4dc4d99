using static Engine.Desktop.ShaderFeatures;

namespace Engine.Desktop;

/// <summary>Selects the fewest shader features that a surface needs.</summary>
static class ShaderFeatureSelector
{
    /// <summary>Pixels of the bounds for each triangle, below which a mesh is lit at its vertices.</summary>
    const float PrelitPixels = 60;

    public static ShaderFeatures For(in DrawItem item, in FrameUniforms light)
    {
        var features = item.Material.Shading switch
        {
            Shading.Ground => Lit | Prelit | Matt | Ground,
            Shading.Cliffs => Lit | Prelit | Matt | Ground | Cliffs,
            Shading.Cover => Lit | Prelit | Matt | Cover,
            Shading.Lit => Lit | PatternOf(item),
            Shading.Water => Water | PatternOf(item) | ReflectionsOf(item, light),
            _ => PatternOf(item),
        };
        if (features == Lit && IsPlainAndFine(item, light))
            features |= Prelit;
        if (!item.IsSkinned && item.Value(Material.Sway).X > 0)
            features |= Sways;
        if (item.Renderer.Opacity < 1)
            features |= Faded;
        if ((features & Lit) == 0)
            return features;
        if (item.Renderer.ReceivesShadows && light.ShadowsReach(item.Bounds))
            features |= GraphicsQuality.HasGraphicsCard ? Shadows | SoftShadows : Shadows;
        return light.LampsReach(item.Bounds) ? features | Lamps : features;
    }

    static ShaderFeatures PatternOf(in DrawItem item) => (item.Material.Texture != null ? Textured : None) | (item.Value(Material.Detail).X > 0 ? Patchy : None);

    static ShaderFeatures ReflectionsOf(in DrawItem item, in FrameUniforms light) => light.IsDim && light.LampsReach(item.Bounds) ? Lamps : None;

    static bool IsPlainAndFine(in DrawItem item, in FrameUniforms light) =>
        !item.Material.IsTransparent && !item.Material.IsTwoSided && item.Color.W >= 1 && light.PixelsOf(item.Bounds) < PrelitPixels * item.Mesh.TriangleCount;
}
