using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Attaches a hair model to a head, and colours it.</summary>
public class HairModelBase : Component
{
    const string ColorFile = "loadingpreview/HaircolorData";

    /// <summary>Tints for the clothes of player characters. A luminance of 1 keeps the texture's brightness.</summary>
    static readonly Color[] Dyes =
    [
        Dye(0.62f, 0.30f, 0.24f), Dye(0.25f, 0.46f, 0.52f), Dye(0.66f, 0.52f, 0.26f),
        Dye(0.40f, 0.50f, 0.28f), Dye(0.48f, 0.32f, 0.50f), Dye(0.42f, 0.46f, 0.54f),
    ];

    static LoaderHairColor? hairData;

    /// <summary>Name of the body's bone to which the hair belongs; empty for the head.</summary>
    public string skinnedRootBone = "";

    SkinnedRenderer[] lodRenderers = [];
    ShaderProperties? hairColorBlock;
    Color originalColor = Color.White;

    /// <summary>Main renderer of the hair, selected when the component wakes. Null if the hair has no renderer.</summary>
    public SkinnedRenderer? smRenderer { get; private set; }

    /// <summary>Root bone of the skeleton in the hair's own model file.</summary>
    public Transform? skinBoneRoot { get; private set; }

    /// <summary>Hair colours for the screens on which characters are created. Available before the tables are loaded.</summary>
    public static LoaderHairColor LoaderHairData
    {
        get
        {
            if (hairData is not null)
                return hairData;
            hairData = new LoaderHairColor();
            hairData.SetData(CsvAssets.Read<HairColorData>(ColorFile));
            return hairData;
        }
    }

    /// <summary>Returns the skin's tint for a hair colour: the darker the hair, the darker the skin.</summary>
    public static Color ComplexionFor(Color hair)
    {
        // Weight of white in the skin's tint: 1 for bright hair.
        var bright = Math.Clamp((Luminance(hair.R, hair.G, hair.B) - 0.12f) / 0.42f, 0, 1);
        return Color.Lerp(new Color(0.80f, 0.68f, 0.60f), Color.White, bright);
    }

    /// <summary>Returns a colour for the clothes that depends on the hair, so that fewer characters look alike.</summary>
    public static Color DyeFor(int hairNumber, int colorNumber)
    {
        var number = Math.Max(0, hairNumber - 1) * 2 + Math.Max(0, colorNumber - 1);
        // Leaves the clothes undyed for the first hairstyle in its first colour.
        return number == 0 ? Color.Clear : Dyes[(number - 1) % Dyes.Length];
    }

    protected override void OnWake() => Find();

    /// <summary>Binds the hair to a bone, and moves the hair to the body's layer.</summary>
    /// <param name="block">shader properties in which the hair's colour is stored from now on</param>
    /// <param name="hairRenderer">not used</param>
    /// <returns>always true</returns>
    public bool CombineHair(Transform rootBone, SkinnedRenderer hairRenderer, SkinnedRenderer body, ShaderProperties block)
    {
        hairColorBlock = block;
        foreach (var renderer in lodRenderers)
        {
            renderer.Object.Layer = body.Object.Layer;
            renderer.RootBone = rootBone;
            if (renderer.Mesh != null)
                renderer.Mesh.RecalculateBounds();
        }
        // Makes hair and face switch their levels of detail at the same distance.
        var own = GetInChildren<LodGroup>(inactiveToo: true);
        var whole = body.GetInParents<LodGroup>();
        if (own == null || whole == null)
            return true;
        own.Center = whole.Center;
        own.Size = whole.Size;
        if (own.Levels.Length == whole.Levels.Length)
            own.Levels = [.. own.Levels.Zip(whole.Levels, static (level, face) => level with { ScreenHeight = face.ScreenHeight })];
        return true;
    }

    public bool CombineHair(ModelController model, SkinnedRenderer body, ShaderProperties block)
    {
        var bone = skinnedRootBone.Length > 0 ? model.FindBone(skinnedRootBone) : null;
        var root = bone != null ? bone : model.GetCacheBone(eCacheBoneType.Hair);
        return root != null && smRenderer is { } hair && CombineHair(root, hair, body, block);
    }

    public void ChangeHairColor(Color color)
    {
        hairColorBlock ??= new ShaderProperties();
        hairColorBlock.Set(Material.HairColor, color);
        foreach (var renderer in lodRenderers)
            renderer.Properties = hairColorBlock;
    }

    [PublicAPI]
    public void ChangeHairColor(int characterId, int hairmodelId, int colorIndex) =>
        ChangeHairColor(LoaderHairData.GetColor(characterId, hairmodelId, colorIndex).ToEngine());

    public void ChangeHairColorLobby(int characterId, int hairmodelId, int colorIndex) =>
        ChangeHairColor(LoaderHairData.GetLobbyColor(characterId, hairmodelId, colorIndex).ToEngine());

    public void ResetHairColor() => ChangeHairColor(originalColor);

    public Color GetHairColor() => hairColorBlock is null ? new Color(0, 0, 1) : hairColorBlock.GetColor(Material.HairColor);

    static Color Dye(float red, float green, float blue)
    {
        var light = Luminance(red, green, blue);
        return new Color(red / light, green / light, blue / light, 0.9f);
    }

    static float Luminance(float red, float green, float blue) => red * 0.3f + green * 0.59f + blue * 0.11f;

    void Find()
    {
        lodRenderers = [.. Object.AllInChildren<SkinnedRenderer>(inactiveToo: true)];
        // Disables the hair's own animator, because the hair moves with the head.
        if (GetInChildren<Animator>(inactiveToo: true) is { } animator)
            animator.Enabled = false;
        if (lodRenderers.Length == 0)
            return;
        smRenderer = lodRenderers.FirstOrDefault(static renderer => renderer.Object.Active, lodRenderers[0]);
        smRenderer.Object.SetActive(true);
        skinBoneRoot = smRenderer.RootBone;
        foreach (var material in smRenderer.Materials)
        {
            if (!material.Properties.Has(Material.HairColor))
                continue;
            originalColor = material.Properties.GetColor(Material.HairColor);
            return;
        }
    }
}
