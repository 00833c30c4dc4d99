using static VYRClient.GameConfig;

namespace VYRClient;

/// <summary>The player's settings.</summary>
public partial class WindowOption
{
    /// <summary>For each level: resolution, textures, shaders, shadows, terrain, effects, picture effects, models, detailed characters.</summary>
    static readonly int[][] Presets =
    [
        [2, 1, 1, 1, 2, 2, 1, 3, 2],
        [2, 3, 2, 1, 2, 2, 2, 3, 2],
        [3, 3, 3, 2, 3, 3, 3, 3, 3],
        [4, 4, 5, 3, 4, 3, 4, 3, 3],
        [5, 5, 5, 5, 5, 4, 5, 4, 4],
    ];

    /// <summary>Stores what a level of quality stands for and applies it.</summary>
    /// <returns>the level's values, none for what is no level</returns>
    public static int[] SetandApplyGraphicOption(int quality, bool auto, bool showMessage)
    {
        if (quality < 1 || quality > Presets.Length)
            return [];
        var preset = Presets[quality - 1];
        var device = Device;
        device.graphicQuality = (eGameQuality)quality;
        device.resolutionQuality = (eGameQuality)preset[0];
        device.textureResolutuinQuality = (eGameQuality)preset[1];
        device.shaderQuality = (eGameQuality)preset[2];
        device.shadowQuality = (eGameQuality)preset[3];
        device.terrainQuality = (eGameQuality)preset[4];
        device.effectQuality = (eGameQuality)preset[5];
        device.posteffectQuality = (eGameQuality)preset[6];
        device.modelQuality = (eGameQuality)preset[7];
        device.detailCharactersLimit = (eGameQuality)preset[8];

        var game = GameManager.Instance;
        game.FlushMemory(false);
        game.ApplyResolutionQuality();
        game.ApplyTextureResQuality();
        game.ApplyShaderQuality();
        game.ApplyShadowQuality();
        game.ApplyTerrainQuality();
        game.ApplyEffectQuality();
        game.ApplyPostEffectQuality();
        game.ApplyDetailCharacterLimit();
        game.ApplyModelQuality();
        game.FlushMemory(false);
        return preset;
    }
}
