using static Engine.Desktop.ShaderFeatures;

namespace Engine.Desktop;

/// <summary>Selects the fewest shader features that a surface needs.</summary>
static class ShaderFeatureSelector
{
    /// <summary>Pixels that the bounds cover for each triangle. With fewer, a mesh is lit at its vertices.</summary>
    const float PrelitPixels = 60;

    public static ShaderFeatures For(in DrawItem item, in FrameUniforms frame)
    {
        var features = item.Material.Shading switch
        {
            Shading.Ground => Lit | Prelit | Matt | Ground,
            Shading.Cliffs => Lit | Prelit | Matt | Ground | Cliffs,
            Shading.Cover => Lit | Prelit | Matt | Cover,
            Shading.Lit => Lit | PatternOf(item),
            Shading.Water => Water | PatternOf(item) | ReflectionsOf(item, frame),
            _ => PatternOf(item),
        };
        // With triangles this small, light at the vertices alone looks as good and costs less.
        if (features == Lit && IsPlainWithSmallTriangles(item, frame))
            features |= Prelit;
        if (!item.IsSkinned && item.Value(Material.Sway).X > 0)
            features |= Sways;
        if (item.Renderer.Opacity < 1)
            features |= Faded;
        if ((features & Lit) == 0)
            return features;
        if (item.Renderer.ReceivesShadows && frame.ShadowsReach(item.Bounds))
            features |= GraphicsQuality.HasGraphicsCard ? Shadows | SoftShadows : Shadows;
        return frame.LampsReach(item.Bounds) ? features | Lamps : features;
    }

    static ShaderFeatures PatternOf(in DrawItem item) => (item.Material.Texture != null ? Textured : None) | (item.Value(Material.Detail).X > 0 ? Patchy : None);

    static ShaderFeatures ReflectionsOf(in DrawItem item, in FrameUniforms frame) => frame.IsDim && frame.LampsReach(item.Bounds) ? Lamps : None;

    static bool IsPlainWithSmallTriangles(in DrawItem item, in FrameUniforms frame) =>
        !item.Material.IsTransparent && !item.Material.IsTwoSided && item.Color.W >= 1 && frame.PixelsOf(item.Bounds) < PrelitPixels * item.Mesh.TriangleCount;
}
