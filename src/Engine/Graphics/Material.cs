namespace Engine;

/// <summary>The kind of shader that draws a surface.</summary>
public enum Shading { Lit, Unlit, Water, Ground, Cliffs, Cover }

public enum Blending { Opaque, Alpha, Additive }

/// <summary>A surface's look: its shading, and the named values that the shader reads.</summary>
public sealed class Material : Asset
{
    public const int OpaqueQueue = 2000, TransparentQueue = 3000;

    /// <summary>Ids of the parameters that shaders read. A material need not set all of them.</summary>
    public static readonly int
        MainColor = ShaderProperties.IdOf("_Color"),
        MainTexture = ShaderProperties.IdOf("_MainTex"),
        TintColor = ShaderProperties.IdOf("_TintColor"),
        HairColor = ShaderProperties.IdOf("_Hair_Color"),
        Complexion = ShaderProperties.IdOf("_Complexion"),
        Dye = ShaderProperties.IdOf("_Dye"),
        Damage = ShaderProperties.IdOf("_Damage"),
        Grayscale = ShaderProperties.IdOf("_Grayscale"),
        OutlineBorder = ShaderProperties.IdOf("_OutlineBorder"),
        Gloss = ShaderProperties.IdOf("_Gloss"),
        Emission = ShaderProperties.IdOf("_Emission"),
        Softness = ShaderProperties.IdOf("_Softness"),
        Flow = ShaderProperties.IdOf("_Flow"),
        Dissolve = ShaderProperties.IdOf("_Dissolve"),
        Detail = ShaderProperties.IdOf("_Detail"),
        Sway = ShaderProperties.IdOf("_Sway"),
        SoilMap = ShaderProperties.IdOf("_SoilMap"),
        EarthColor = ShaderProperties.IdOf("_EarthColor"),
        PavingColor = ShaderProperties.IdOf("_PavingColor"),
        WindInfo = ShaderProperties.IdOf("_WindInfo"),
        Area = ShaderProperties.IdOf("_Area");

    Blending _blending;

    public Shading Shading { get; set; }
    public int RenderQueue { get; set; } = OpaqueQueue;
    public bool IsTwoSided { get; set; }
    public ShaderProperties Properties { get; } = new();
    /// <summary>True for the copy that <see cref="Renderer.OwnMaterial"/> makes for one renderer.</summary>
    public bool IsInstance { get; private init; }

    public Blending Blending
    {
        get => _blending;
        set
        {
            _blending = value;
            RenderQueue = value == Blending.Opaque ? OpaqueQueue : TransparentQueue;
        }
    }

    public bool IsTransparent => _blending != Blending.Opaque;

    public Material(string name = "", Shading shading = Shading.Lit)
    {
        Name = name;
        Shading = shading;
        Properties.Set(MainColor, Color.White);
        if (shading != Shading.Lit)
            return;
        Properties.Set(Damage, 0);
        Properties.Set(Grayscale, 0);
        Properties.Set(OutlineBorder, 0);
    }

    /// <summary>Returns a copy for one renderer, named after the original.</summary>
    public Material Instance()
    {
        var copy = new Material(Name + " (Instance)", Shading)
        {
            IsInstance = true, Blending = Blending, RenderQueue = RenderQueue, IsTwoSided = IsTwoSided,
        };
        copy.Properties.CopyFrom(Properties);
        return copy;
    }

    /// <summary>Shifts a texture over its surface. The offset is the vector of the texture's own property.</summary>
    public void SetTextureOffset(string texture, System.Numerics.Vector2 offset) => Properties.Set(texture, new System.Numerics.Vector4(offset, 0, 0));

    public Color Color { get => Properties.GetColor(MainColor); set => Properties.Set(MainColor, value); }
    public Texture? Texture { get => Properties.GetTexture(MainTexture); set => Properties.Set(MainTexture, value); }
}
