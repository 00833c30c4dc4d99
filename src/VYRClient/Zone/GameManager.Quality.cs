using Engine;
using static VYRClient.GameConfig;

namespace VYRClient;

// Applies the graphics settings of each quality level.
public partial class GameManager
{
    /// <param name="RenderHeight">maximum height of the 3D image in pixels; <see cref="AllLines"/> for no limit</param>
    /// <param name="TextureLevels">how many of the largest mip levels to skip: <c>InZone</c> applies in zones, <c>Elsewhere</c> in all other scenes</param>
    readonly record struct Level(
        int FrameRate, int RenderHeight, float ShadowDistance, int ShadowMapSize, (int InZone, int Elsewhere) TextureLevels, int ShaderDetail, int DetailCharacters);

    /// <summary>Size of a screen in pixels, and its frames per second.</summary>
    public readonly record struct Resolution(int width, int height, int refreshRate);

    const int WidestScreen = 3800;
    const int FewDetailCharacters = 15, AllLines = int.MaxValue;

    /// <summary>Settings indexed by <see cref="eGameQuality"/>. Values without an entry use the first one.</summary>
    static readonly Level[] Levels =
    [
        new(FrameRate: 30, RenderHeight: 720, ShadowDistance: 0, ShadowMapSize: 0, TextureLevels: (0, 0), ShaderDetail: 300, DetailCharacters: FewDetailCharacters),
        new(18, 540, 0, 0, (3, 2), 100, FewDetailCharacters),
        new(20, 540, 30, 1024, (2, 2), 150, FewDetailCharacters),
        new(30, 720, 35, 1024, (2, 1), 200, 25),
        new(60, 900, 50, 2048, (1, 0), 250, 40),
        new(60, AllLines, 100, 4096, (0, 0), 300, 40),
    ];

    int _renderHeight;

    /// <summary>The window's resolution at the start, halved if wider than <see cref="WidestScreen"/>.</summary>
    public Resolution deviceResolution { get; private set; }
    public float deviceResolutionRate { get; private set; }

    /// <summary>Maximum number of players who are shown in detail, for example with their equipment.</summary>
    public int DetailCharacterLimit { get; private set; }
    public eGameQuality EffectQuality { get; private set; }

    /// <summary>Reference pixel density (DPI) to which touch gestures are scaled.</summary>
    public static int TouchReferenceDPI { get; private set; } = 200;

    public static void UpdateTouchReferenceDPI() => TouchReferenceDPI = 200 * 1080 / Screen.Height;

    public void ApplyFrameRate() => ApplyFrameRate(Device.frameRateLimit);
    public void ApplyResolutionQuality() => ApplyResolutionQuality(Device.resolutionQuality);
    public void ApplyShadowQuality() => ApplyShadowQuality(Device.shadowQuality);
    public void ApplyTextureResQuality() => ApplyTextureResQuality(Device.textureResolutuinQuality);
    public void ApplyShaderQuality() => ApplyShaderQuality(Device.shaderQuality);
    public void ApplyTerrainQuality() => ApplyTerrainQuality(Device.terrainQuality);
    public void ApplyModelQuality() => ApplyModelQuality(Device.modelQuality);
    public void ApplyEffectQuality() => ApplyEffectQuality(Device.effectQuality);
    public void ApplyPostEffectQuality() => ApplyPostEffectQuality(Device.posteffectQuality);
    public void ApplyDetailCharacterLimit() => ApplyDetailCharacterLimit(Device.detailCharactersLimit);
    public void ApplyPerformanceQuality() => ApplyFrameRate();

    /// <summary>Applies the graphics settings that the player has chosen in the options, except for the model quality.</summary>
    /// <param name="flushMemory">whether to unload cached resources first</param>
    public void ApplyGraphicQuality(bool flushMemory)
    {
        if (flushMemory)
            FlushMemory(soft: false);
        ApplyResolutionQuality();
        ApplyShadowQuality();
        ApplyTerrainQuality();
        ApplyTextureResQuality();
        ApplyShaderQuality();
        ApplyDetailCharacterLimit();
        ApplyEffectQuality();
        ApplyPostEffectQuality();
        ApplyFrameRate();
    }

    public void ApplyFrameRate(eGameQuality quality) => GraphicsQuality.FrameRate = LevelOf(quality).FrameRate;

    /// <summary>Sets the resolution of the 3D world. The window and the UI keep theirs.</summary>
    public void ApplyResolutionQuality(eGameQuality quality)
    {
        _renderHeight = LevelOf(quality).RenderHeight;
        FitRenderSize();
        UpdateTouchReferenceDPI();
    }

    public void ApplyShadowQuality(eGameQuality quality)
    {
        // Skips qualities without a level, because LevelOf returns Levels[0] for them, which has no shadows.
        if (IsLevel(quality))
        {
            var level = LevelOf(quality);
            GraphicsQuality.SunShadows = level.ShadowDistance > 0;
            if (GraphicsQuality.SunShadows)
                GraphicsQuality.ShadowDistance = level.ShadowDistance;
            ApplyLightShadowResolution(level.ShadowMapSize, GraphicsQuality.SunShadows);
        }
        ShadowController.UpdateQuality(quality);
    }

    /// <summary>Sets whether lights cast shadows, and the size of the shadow maps; 0 keeps the size.</summary>
    public void ApplyLightShadowResolution(int mapSize, bool castsShadows)
    {
        if (mapSize > 0)
            GraphicsQuality.ShadowMapSize = mapSize;
        if (Light.Sun == null)
            return;
        foreach (var light in Light.Shining)
            light.CastsShadows = castsShadows;
    }

    public void ApplyTextureResQuality(eGameQuality quality)
    {
        var (inZone, elsewhere) = LevelOf(quality).TextureLevels;
        GraphicsQuality.SkippedTextureLevels = IsInZone ? inZone : elsewhere;
    }

    /// <summary>Sets whether models have outlines, and updates which characters receive shadows.</summary>
    public void ApplyShaderQuality(eGameQuality quality)
    {
        GraphicsQuality.ShaderDetail = LevelOf(quality).ShaderDetail;
        if (ZoneManager.IsInstall)
            ZoneManager.Instance.UpdateQuality();
    }

    public void ApplyTerrainQuality(eGameQuality quality)
    {
        GraphicsQuality.VegetationDistance = quality switch
        {
            >= eGameQuality.High => 36,
            >= eGameQuality.Normal => 26,
            _ => 16,
        };
        if (StreamingManager.instance is { } streaming)
            streaming.UpdateQuality(quality);
    }

    public void ApplyModelQuality(eGameQuality quality) => LODController.UpdateQuality(quality);

    public void ApplyEffectQuality(eGameQuality quality) => EffectQuality = quality;

    public void ApplyPostEffectQuality(eGameQuality quality)
    {
        var camera = ZoneCameraMain.IsInstall ? ZoneCameraMain.Instance.mainCam : null;
        var config = camera != null ? camera.GetInChildren<PostProcessConfig>() : null;
        if (config != null)
            config.ChangeConfig(quality);
    }

    /// <summary>Sets the maximum number of players who are shown in detail. VeryHigh has the limit of High.</summary>
    public void ApplyDetailCharacterLimit(eGameQuality quality) =>
        DetailCharacterLimit = quality > eGameQuality.Normal ? LevelOf(eGameQuality.High).DetailCharacters : LevelOf(quality).DetailCharacters;

    /// <summary>Adapts shadows and scenery to a flight, during which more is in view.</summary>
    public void ApplyFlightMode(bool isFlight)
    {
        if (isFlight)
            ApplyShadowQuality(eGameQuality.VeryLow);
        else
            ApplyShadowQuality();
        if (StreamingManager.instance is { } streaming)
            streaming.ApplyFlightQuality(isFlight);
    }

    void InitQuality()
    {
        // Halves the width and height in deviceResolution on a 4K screen.
        var isHalved = Screen.Width > WidestScreen;
        deviceResolution = new Resolution(isHalved ? Screen.Width / 2 : Screen.Width, isHalved ? Screen.Height / 2 : Screen.Height, GraphicsQuality.FrameRate);
        deviceResolutionRate = Screen.Aspect;
        ModelBase.modelQuality = Device.modelQuality;
        ApplyBatteryInterval();
        Screen.Resized += FitRenderSize;
    }

    void FitRenderSize()
    {
        if (_renderHeight > 0)
            GraphicsQuality.RenderScale = (float)_renderHeight / Screen.Height;
    }

    static bool IsLevel(eGameQuality quality) => quality is >= eGameQuality.VeryLow and <= eGameQuality.VeryHigh;

    static ref readonly Level LevelOf(eGameQuality quality) => ref Levels[IsLevel(quality) ? (int)quality : 0];
}
