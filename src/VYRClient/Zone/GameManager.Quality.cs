using Engine;
using static VYRClient.GameConfig;

namespace VYRClient;

/// <summary>What each level of quality sets.</summary>
public partial class GameManager
{
    /// <param name="RenderHeight">lines of the world's picture; <see cref="AllLines"/> are as many as the window has</param>
    /// <param name="TextureLevels">the largest sizes of textures that are left out, in zones and elsewhere</param>
    readonly record struct Level(
        int FrameRate, int RenderHeight, float ShadowDistance, int ShadowMapSize, (int InZone, int Elsewhere) TextureLevels, int ShaderDetail, int DetailCharacters);

    /// <summary>The size of a screen and how often it is drawn in a second.</summary>
    public readonly record struct Resolution(int width, int height, int refreshRate);

    const int WidestScreen = 3800;
    const int FewDetailCharacters = 15, AllLines = int.MaxValue;

    /// <summary>By their values. The first one stands for everything that is no level.</summary>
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

    /// <summary>The screen at the start, a very wide one at half its size.</summary>
    public Resolution deviceResolution { get; private set; }
    public float deviceResolutionRate { get; private set; }

    /// <summary>How many characters around the player are shown with all they wear.</summary>
    public int DetailCharacterLimit { get; private set; }
    public eGameQuality EffectQuality { get; private set; }

    /// <summary>The resolution for which gestures of the fingers are measured.</summary>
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

    /// <summary>Everything as the player has set it.</summary>
    public void ApplyGraphicQuality(bool flushMemory)
    {
        if (flushMemory)
            FlushMemory(false);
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

    /// <summary>The window keeps its size: the world is drawn with fewer pixels, the UI with all.</summary>
    public void ApplyResolutionQuality(eGameQuality quality)
    {
        _renderHeight = LevelOf(quality).RenderHeight;
        FitRenderSize();
        UpdateTouchReferenceDPI();
    }

    public void ApplyShadowQuality(eGameQuality quality)
    {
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

    /// <summary>For all lights of a scene that has a sun.</summary>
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

    /// <summary>The UI always keeps its full detail.</summary>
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

    public void ApplyDetailCharacterLimit(eGameQuality quality) =>
        DetailCharacterLimit = quality > eGameQuality.Normal ? LevelOf(eGameQuality.High).DetailCharacters : LevelOf(quality).DetailCharacters;

    /// <summary>From the air there is more to draw.</summary>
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
        var isWide = Screen.Width > WidestScreen;
        deviceResolution = new Resolution(isWide ? Screen.Width / 2 : Screen.Width, isWide ? Screen.Height / 2 : Screen.Height, GraphicsQuality.FrameRate);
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
