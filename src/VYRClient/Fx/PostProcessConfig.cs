/*
 * Maps a quality level to a set of effects and switches the settings of the camera's volumes to
 * match. OnWake finds the camera's PostProcessLayer and applies the device's quality; ChangeConfig
 * can be called again for another level. It looks up the volumes that the layer's mask selects,
 * sets each effect on or off in them, and finally puts bloom into fast mode.
 */
using Engine;

namespace VYRClient;

/// <summary>Turns a camera's post-processing effects on and off, by the player's quality setting.</summary>
public class PostProcessConfig : Component
{
    [Flags]
    public enum PostProcessEffect : uint
    {
        AmbientOcclusion = 1, AutoExposure = 2, Bloom = 4, ChromaticAberration = 8, ColorGrading = 16, DepthOfField = 32, Grain = 64, LensDistortion = 128,
        MotionBlur = 256, ScreenSpaceReflections = 512, Vignette = 1024, InFog = 2048, InMaterial = 4096,
        InMaterialProperty1 = 8192, InMaterialProperty2 = 16384, InMaterialProperty3 = 32768, InMaterialProperty4 = 65536,
    }

    /// <summary>Fog and material effects. They are part of the surface shaders, so no quality level disables them.</summary>
    const PostProcessEffect InAll = PostProcessEffect.InFog | PostProcessEffect.InMaterial
        | PostProcessEffect.InMaterialProperty1 | PostProcessEffect.InMaterialProperty2 | PostProcessEffect.InMaterialProperty3 | PostProcessEffect.InMaterialProperty4;

    /// <summary>Effects of the quality levels 1 to 5.</summary>
    static readonly PostProcessEffect[] ConfigFlags =
    [
        InAll,
        InAll | PostProcessEffect.ColorGrading,
        InAll | PostProcessEffect.ColorGrading | PostProcessEffect.Vignette,
        InAll | PostProcessEffect.ColorGrading | PostProcessEffect.Vignette | PostProcessEffect.Bloom,
        InAll | PostProcessEffect.ColorGrading | PostProcessEffect.Vignette | PostProcessEffect.Bloom | PostProcessEffect.AmbientOcclusion,
    ];

    /// <summary>
    /// Null until OnWake, so ChangeConfig and ForceBloomFastMode can't be called earlier.
    /// </summary>
    PostProcessLayer layer = null!;

    public GameConfig.eGameQuality Quality { get; private set; }

    /// <summary>
    /// Includes inactive volumes, so that their settings already match when they are activated.
    /// </summary>
    public static List<PostProcessVolume> GetAllPostProcessVolumes(int layerMask) =>
        Scenes.FindAll<PostProcessVolume>(inactiveToo: true).FindAll(volume => volume.IsIn(layerMask));

    /// <summary>
    /// Only four effects have a setting here; for the others, and for a volume without a profile or
    /// without that setting, nothing happens.
    /// </summary>
    public static void SetActivePostProcessSetting(PostProcessEffect effect, PostProcessVolume volume, bool isOn)
    {
        PostProcessProfile.Setting? setting = effect switch
        {
            PostProcessEffect.AmbientOcclusion => volume.Profile?.AmbientOcclusion,
            PostProcessEffect.Bloom => volume.Profile?.Bloom,
            PostProcessEffect.ColorGrading => volume.Profile?.ColorGrading,
            PostProcessEffect.Vignette => volume.Profile?.Vignette,
            _ => null,
        };
        setting?.Active = isOn;
    }

    public void ChangeConfig(GameConfig.eGameQuality quality)
    {
        Quality = quality;
        // Levels count from 1, the array from 0. Values out of range use the nearest level: 0
        // gives the first entry, 7 the last.
        var flags = ConfigFlags[Math.Clamp((int)quality, 1, ConfigFlags.Length) - 1];
        var volumes = GetAllPostProcessVolumes(layer.VolumeMask);
        // Visits the effects outside the flags too, because those must be switched off when the
        // quality falls.
        foreach (var effect in Enum.GetValues<PostProcessEffect>())
            ToggleSetting(volumes, effect, flags.HasFlag(effect));
        ForceBloomFastMode();
    }

    public void ForceBloomFastMode()
    {
        foreach (var volume in GetAllPostProcessVolumes(layer.VolumeMask))
            volume.Profile?.Bloom?.FastMode = true;
    }

    protected override void OnWake()
    {
        layer = Object.GetOrAdd<PostProcessLayer>();
        ChangeConfig(GameConfig.Device.posteffectQuality);
    }

    static void ToggleSetting(List<PostProcessVolume> volumes, PostProcessEffect effect, bool isOn) =>
        volumes.ForEach(volume => SetActivePostProcessSetting(effect, volume, isOn));
}
