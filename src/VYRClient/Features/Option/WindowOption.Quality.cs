using System.Globalization;
using Engine;
using static VYRClient.GameConfig;

namespace VYRClient;

// The graphics page: a quality level that sets everything, and a row of buttons for each setting.
public partial class WindowOption
{
    /// <summary>A row of buttons for a setting. The stored value is the button's number plus <paramref name="Shift"/>.</summary>
    /// <param name="Warns">true to show a warning for the highest choice, which may be too much for the device; false for none</param>
    sealed record QualityRow(string[] Keys, int Shift, FieldOf<DeviceConfigData, eGameQuality> Setting, Action<GameManager> Apply, bool Warns = false)
    {
        public eGameQuality QualityOf(int button) => (eGameQuality)(button + Shift);
        public int ButtonOf(eGameQuality quality) => (int)quality - Shift;
    }

    /// <summary>Columns of <see cref="Presets"/>. Column 2 is not used: <see cref="Shader"/> replaces it.</summary>
    static class Column
    {
        public const int Resolution = 0, Texture = 1, Shadow = 3, Terrain = 4, Effect = 5, CharacterLimit = 6, Model = 7, PostEffect = 8, Shader = 9;
    }

    const string BtnCustomKey = "btn_custom", BtnVeryHighKey = "btn_veryhigh";
    /// <summary>Quality level for custom settings. VeryLow has no button of its own.</summary>
    const eGameQuality CustomLevel = eGameQuality.VeryLow;

    /// <summary>Keys of the buttons that select a quality level, indexed by <see cref="eGameQuality"/>.</summary>
    static readonly string[] btnLevel = ["none", BtnCustomKey, "btn_low", "btn_mid", "btn_high", BtnVeryHighKey];

    static readonly string[] btnResolution = Numbered("btn_Resolution{0}", 5), btnTextureQuality = Numbered("btn_textureQuality{0}", 5);
    static readonly string[] btnShaderQuality = Numbered("btn_shaderQuality{0}", 5), btnShadow = Numbered("btn_Shadow{0}", 5);
    static readonly string[] btn_Terrain = Numbered("btn_Terrain{0}", 4), btn_Effect = Numbered("btn_Effect{0}", 3);
    static readonly string[] btnCharacterLimit = Numbered("btn_CharacterLimit{0}", 3), btnModel = Numbered("btn_ModelEffect{0}", 2);
    static readonly string[] btn_PostEffect = Numbered("btn_PostEffect{0}", 5);

    static readonly QualityRow[] QualityRows =
    [
        new(btnResolution, Shift: 0, device => ref device.resolutionQuality, game => game.ApplyResolutionQuality(), Warns: true),
        new(btnShadow, Shift: 0, device => ref device.shadowQuality, game => game.ApplyShadowQuality(), Warns: true),
        new(btnTextureQuality, Shift: 0, device => ref device.textureResolutuinQuality, game => game.ApplyTextureResQuality()),
        new(btnShaderQuality, Shift: 0, device => ref device.shaderQuality, game => game.ApplyShaderQuality()),
        new(btnModel, Shift: 2, device => ref device.modelQuality, _ => { }),
        new(btnCharacterLimit, Shift: 1, device => ref device.detailCharactersLimit, game => game.ApplyDetailCharacterLimit()),
        new(btn_Effect, Shift: 1, device => ref device.effectQuality, game => game.ApplyEffectQuality()),
        new(btn_PostEffect, Shift: 0, device => ref device.posteffectQuality, game => game.ApplyPostEffectQuality()),
        new(btn_Terrain, Shift: 1, device => ref device.terrainQuality, game => game.ApplyTerrainQuality(), Warns: true),
    ];

    /// <summary>Button numbers, from 1. Each row is a quality level, each column a <see cref="Column"/>.</summary>
    static readonly int[][] Presets =
    [
        [2, 1, 2, 1, 1, 1, 1, 1, 1, 1],
        [2, 3, 2, 1, 1, 1, 1, 1, 2, 2],
        [3, 3, 2, 2, 2, 2, 2, 1, 3, 3],
        [4, 4, 2, 3, 3, 2, 2, 1, 4, 5],
        [5, 5, 3, 5, 4, 3, 3, 2, 5, 5],
    ];

    /// <summary>Stores and applies the settings of a quality level.</summary>
    /// <param name="quality">the level, 1 to 5</param>
    /// <param name="auto">not used</param>
    /// <param name="showMessage">not used</param>
    /// <returns>for each <see cref="Column"/>, the number of the button to switch on; ten zeros for an invalid level</returns>
    public static int[] SetandApplyGraphicOption(int quality, bool auto = false, bool showMessage = false)
    {
        if (quality < 1 || quality > Presets.Length)
            return new int[Presets[0].Length];
        var preset = Presets[quality - 1];
        var device = Device;
        device.graphicQuality = (eGameQuality)quality;
        // Converts button numbers to qualities. Some need an offset, because their first button is not VeryLow.
        device.resolutionQuality = (eGameQuality)preset[Column.Resolution];
        device.textureResolutuinQuality = (eGameQuality)preset[Column.Texture];
        device.shaderQuality = (eGameQuality)preset[Column.Shader];
        device.shadowQuality = (eGameQuality)preset[Column.Shadow];
        device.terrainQuality = (eGameQuality)(preset[Column.Terrain] + 1);
        device.effectQuality = (eGameQuality)(preset[Column.Effect] + 1);
        device.posteffectQuality = (eGameQuality)preset[Column.PostEffect];
        device.modelQuality = (eGameQuality)(preset[Column.Model] + 2);
        device.detailCharactersLimit = (eGameQuality)(preset[Column.CharacterLimit] + 1);

        var game = GameManager.Instance;
        game.FlushMemory(soft: false);
        game.ApplyResolutionQuality();
        game.ApplyTextureResQuality();
        game.ApplyShaderQuality();
        game.ApplyShadowQuality();
        game.ApplyTerrainQuality();
        game.ApplyEffectQuality();
        game.ApplyPostEffectQuality();
        game.ApplyDetailCharacterLimit();
        game.ApplyModelQuality();
        // Has no effect, because the flush above runs until the next frame.
        game.FlushMemory(soft: false);
        return [.. preset];
    }

    /// <summary>Selects one button for each setting of the preset.</summary>
    public void SetToggleOptions(int[] preset)
    {
        Choose(btnResolution, preset[Column.Resolution]);
        Choose(btnTextureQuality, preset[Column.Texture]);
        Choose(btnShadow, preset[Column.Shadow]);
        Choose(btn_Terrain, preset[Column.Terrain]);
        Choose(btn_Effect, preset[Column.Effect]);
        Choose(btnCharacterLimit, preset[Column.CharacterLimit]);
        Choose(btnModel, preset[Column.Model]);
        Choose(btn_PostEffect, preset[Column.PostEffect]);
        Choose(btnShaderQuality, preset[Column.Shader]);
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
            var button = row.ButtonOf(row.Setting(Device));
            var lastButton = row.Keys.Length - 1; // Keys[0] is no button
            // Selects the nearest button for a quality without a button. For models, selects none.
            Choose(row.Keys, row.Keys == btnModel ? button : Math.Clamp(button, 1, lastButton));
        }
    }

    void OnClickQuality(string key)
    {
        if (key == BtnCustomKey)
            Device.graphicQuality = CustomLevel; // the clicked button is highlighted already
        else if (btnLevel.Contains(key))
            ChooseLevel(key);
        foreach (var row in QualityRows)
        {
            var button = Array.IndexOf(row.Keys, key);
            if (button < 1) // Keys[0] is no button
                continue;
            row.Setting.Set(Device, row.QualityOf(button));
            row.Apply(GameManager.Instance);
            var isHighest = button == row.Keys.Length - 1;
            if (row.Warns && isHighest)
                WarnOfHighQuality();
            Device.graphicQuality = CustomLevel;
            Choose(btnLevel, (int)CustomLevel);
        }
    }

    void ChooseLevel(string key)
    {
        var level = UIKeyToQualityOption(key);
        if (level != (int)Device.graphicQuality)
        {
            var buttons = SetandApplyGraphicOption(level);
            SetToggleOptions(buttons);
        }
        if (key == BtnVeryHighKey)
            WarnOfHighQuality();
    }

    static void WarnOfHighQuality() => Notice("UIConfirm", Text("UI_Option_MsgWarningNotice"));

    /// <summary>Returns the keys of numbered buttons. Index 0 has no button.</summary>
    static string[] Numbered(string key, int count) => ["none", .. Enumerable.Range(1, count).Select(number => string.Format(CultureInfo.InvariantCulture, key, number))];
}
