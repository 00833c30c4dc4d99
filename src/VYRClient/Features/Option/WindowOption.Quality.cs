using System.Globalization;
using Engine;
using static VYRClient.GameConfig;

namespace VYRClient;

/// <summary>The graphics page: a quality level that sets everything, and a row of buttons for each setting.</summary>
public partial class WindowOption
{
    /// <summary>A row of buttons for a setting. The stored value is the button's number plus <paramref name="Shift"/>.</summary>
    /// <param name="Warns">whether the highest choice shows a warning, as it may be too much for the device</param>
    sealed record QualityRow(string[] Keys, int Shift, FieldOf<DeviceConfigData, eGameQuality> Setting, Action<GameManager> Apply, bool Warns = false);

    const string BtnCustomKey = "btn_custom", BtnVeryHighKey = "btn_veryhigh";

    /// <summary>Keys of the quality levels by their number. Level 1 means that the player chose each setting.</summary>
    static readonly string[] btnLevel = ["none", BtnCustomKey, "btn_low", "btn_mid", "btn_high", BtnVeryHighKey];

    static readonly string[] btnResolution = Numbered("btn_Resolution{0}", 5), btnTextureQuality = Numbered("btn_textureQuality{0}", 5);
    static readonly string[] btnShaderQuality = Numbered("btn_shaderQuality{0}", 5), btnShadow = Numbered("btn_Shadow{0}", 5);
    static readonly string[] btn_Terrain = Numbered("btn_Terrain{0}", 4), btn_Effect = Numbered("btn_Effect{0}", 3);
    static readonly string[] btnCharacterLimit = Numbered("btn_CharacterLimit{0}", 3), btnModel = Numbered("btn_ModelEffect{0}", 2);
    static readonly string[] btn_PostEffect = Numbered("btn_PostEffect{0}", 5);

    static readonly QualityRow[] QualityRows =
    [
        new(btnResolution, 0, device => ref device.resolutionQuality, game => game.ApplyResolutionQuality(), Warns: true),
        new(btnShadow, 0, device => ref device.shadowQuality, game => game.ApplyShadowQuality(), Warns: true),
        new(btnTextureQuality, 0, device => ref device.textureResolutuinQuality, game => game.ApplyTextureResQuality()),
        new(btnShaderQuality, 0, device => ref device.shaderQuality, game => game.ApplyShaderQuality()),
        new(btnModel, 2, device => ref device.modelQuality, _ => { }),
        new(btnCharacterLimit, 1, device => ref device.detailCharactersLimit, game => game.ApplyDetailCharacterLimit()),
        new(btn_Effect, 1, device => ref device.effectQuality, game => game.ApplyEffectQuality()),
        new(btn_PostEffect, 0, device => ref device.posteffectQuality, game => game.ApplyPostEffectQuality()),
        new(btn_Terrain, 1, device => ref device.terrainQuality, game => game.ApplyTerrainQuality(), Warns: true),
    ];

    /// <summary>
    /// The buttons that each level switches on: resolution, texture, shader (the last column replaces it), shadow, terrain, effect,
    /// characters, model, post effect, shader.
    /// </summary>
    static readonly int[][] Presets =
    [
        [2, 1, 2, 1, 1, 1, 1, 1, 1, 1],
        [2, 3, 2, 1, 1, 1, 1, 1, 2, 2],
        [3, 3, 2, 2, 2, 2, 2, 1, 3, 3],
        [4, 4, 2, 3, 3, 2, 2, 1, 4, 5],
        [5, 5, 3, 5, 4, 3, 3, 2, 5, 5],
    ];

    /// <summary>Stores and applies the settings of a quality level.</summary>
    /// <returns>the level's buttons, in the order of Presets; ten zeros for an invalid level</returns>
    public static int[] SetandApplyGraphicOption(int quality, bool auto = false, bool showMessage = false)
    {
        if (quality < 1 || quality > Presets.Length)
            return new int[10];
        var preset = Presets[quality - 1];
        var device = Device;
        device.graphicQuality = (eGameQuality)quality;
        device.resolutionQuality = (eGameQuality)preset[0];
        device.textureResolutuinQuality = (eGameQuality)preset[1];
        device.shaderQuality = (eGameQuality)preset[9];
        device.shadowQuality = (eGameQuality)preset[3];
        device.terrainQuality = (eGameQuality)(preset[4] + 1);
        device.effectQuality = (eGameQuality)(preset[5] + 1);
        device.posteffectQuality = (eGameQuality)preset[8];
        device.modelQuality = (eGameQuality)(preset[7] + 2);
        device.detailCharactersLimit = (eGameQuality)(preset[6] + 1);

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
        return [.. preset];
    }

    /// <summary>Switches on the buttons of a quality level.</summary>
    public void SetToggleOptions(int[] preset)
    {
        Choose(btnResolution, preset[0]);
        Choose(btnTextureQuality, preset[1]);
        Choose(btnShaderQuality, preset[2]);
        Choose(btnShadow, preset[3]);
        Choose(btn_Terrain, preset[4]);
        Choose(btn_Effect, preset[5]);
        Choose(btnCharacterLimit, preset[6]);
        Choose(btnModel, preset[7]);
        Choose(btn_PostEffect, preset[8]);
        Choose(btnShaderQuality, preset[9]);
    }

    public static int UIKeyToQualityOption(string key) => key switch { "btn_low" => 2, "btn_high" => 4, BtnVeryHighKey => 5, _ => 3 };

    void MakeQualityTab() => RefreshQuality();

    void RefreshQuality()
    {
        if (TryGetUIEventObject<ScrollView>("obj_scroll", out var scroll))
            scroll.ResetPosition();
        Choose(btnLevel, (int)Device.graphicQuality);
        foreach (var row in QualityRows)
        {
            var number = (int)row.Setting(Device) - row.Shift;
            // If a value has no button, switches on the nearest one, except in the row for models, which then has no button switched on.
            Choose(row.Keys, row.Keys == btnModel ? number : Math.Clamp(number, 1, row.Keys.Length - 1));
        }
    }

    void OnClickQuality(string key)
    {
        if (key == BtnCustomKey)
            Device.graphicQuality = eGameQuality.VeryLow;
        else if (Array.IndexOf(btnLevel, key) > 1)
            ChooseLevel(key);
        foreach (var row in QualityRows)
        {
            var number = Array.IndexOf(row.Keys, key);
            if (number < 1)
                continue;
            row.Setting(Device) = (eGameQuality)(number + row.Shift);
            row.Apply(GameManager.Instance);
            if (row.Warns && number == row.Keys.Length - 1)
                WarnOfHighQuality();
            Device.graphicQuality = eGameQuality.VeryLow;
            Choose(btnLevel, (int)eGameQuality.VeryLow);
        }
    }

    void ChooseLevel(string key)
    {
        var level = UIKeyToQualityOption(key);
        if (level != (int)Device.graphicQuality)
            SetToggleOptions(SetandApplyGraphicOption(level));
        if (key == BtnVeryHighKey)
            WarnOfHighQuality();
    }

    static void WarnOfHighQuality() => Notice("UIConfirm", Text("UI_Option_MsgWarningNotice"));

    static string[] Numbered(string key, int count) => ["none", .. Enumerable.Range(1, count).Select(number => string.Format(CultureInfo.InvariantCulture, key, number))];
}
