/*
 * Lets the player choose a frame rate and how the game saves battery while idle, and stores the
 * choices in the device settings. MakePerformanceTab must run before RefreshPerformance, because
 * it fills the array of toggles that the refresh uses. OnClickPerformance sorts a click by its
 * key: presets and brightness steps first, then idle time, frame rate and the single battery
 * options. BatterySafeModeSetting is static and changes only the stored settings, so
 * UseBatteryPreset adds the refresh of the page.
 */
using Engine;
using static VYRClient.GameConfig;

namespace VYRClient;

// The performance page: the frame rate, and battery saving while the player is idle.
public partial class WindowOption
{
    const string safeBatteryFrame = "btn_safebattery_frame", safeBatteryResolution = "btn_safebattery_resolution", safeBatteryTerrain = "btn_safebattery_terrain";
    const string safeBatteryShadow = "btn_safebattery_shadow", safeBatteryCharacterLimit = "btn_safebattery_characterlimit", safeBatteryEffect = "btn_safebattery_effect";

    /// <summary>Number of the frame rate button that shows a warning when clicked.</summary>
    const int HighFrameRate = 4;

    /// <summary>
    /// An index in these arrays is the number of the button. The index into btnSafeTime also
    /// selects the entry in SafeTimes, so those two must keep the same order and length.
    /// </summary>
    static readonly string[] btnFrameRate = Numbered("btn_FrameRate{0}", 5), btnSafeTime = Numbered("btn_safe_time{0}", 5);

    /// <summary>Idle time until battery saving starts. DizSec is 10 seconds, DizMin 10 minutes.</summary>
    static readonly eGameSafeMode[] SafeTimes = [default, eGameSafeMode.None, eGameSafeMode.DizSec, eGameSafeMode.ThirtySec, eGameSafeMode.OneMin, eGameSafeMode.DizMin];

    /// <summary>
    /// The position of a row is also the index of its toggle in optionToggle.
    /// </summary>
    static readonly (string Key, FieldOf<DeviceConfigData, bool> Setting)[] SafeBatteryOptions =
    [
        (safeBatteryFrame, device => ref device.safeBatteryFrameRate),
        (safeBatteryResolution, device => ref device.safeBatteryResolution),
        (safeBatteryTerrain, device => ref device.safeBatteryTerrainQuality),
        (safeBatteryShadow, device => ref device.safeBatteryShadowQuality),
        (safeBatteryCharacterLimit, device => ref device.safeBatteryDetailCharacterLimit),
        (safeBatteryEffect, device => ref device.safeBatteryEffectQuality),
    ];

    readonly Toggle[] optionToggle = new Toggle[SafeBatteryOptions.Length];
    Slider? uiSliderSafeModeBrightness;

    /// <summary>Stores a preset for battery saving, 1 to 3. 0 turns battery saving off.</summary>
    public static void BatterySafeModeSetting(int level)
    {
        var device = Device;
        // Changes only the idle time. Level 0 then leaves at the range check below, so the other
        // battery settings keep their values.
        if (level == 0)
            device.safeBatteryQuality = (int)eGameSafeMode.None;
        if (level is < 1 or > 3)
            return;
        // Sets the idle time until battery saving starts. DizSec is 10 seconds, and DizMin 10 minutes.
        device.safeBatteryQuality = level switch
        {
            1 => (int)eGameSafeMode.DizSec,
            2 => (int)eGameSafeMode.OneMin,
            _ => (int)eGameSafeMode.DizMin,
        };
        // Levels 1 and 2 dim to 0.5, and level 3 to 0.1.
        device.safeBatteryBrightness = level == 3 ? 0.1f : 0.5f;
        device.safeBatteryFrameRate = true;
        device.safeBatteryResolution = true;
        device.safeBatteryShadowQuality = true;
        // Higher levels save more: the character limit starts at level 2 and the terrain quality
        // at level 3. Level 2 therefore sets false here and true for the limit.
        device.safeBatteryTerrainQuality = level == 3;
        device.safeBatteryDetailCharacterLimit = level > 1;
    }

    void MakePerformanceTab()
    {
        uiSliderSafeModeBrightness = BindSlider("obj_batterysafebrightness", Device.safeBatteryBrightness, static value => Device.safeBatteryBrightness = value);
        for (var i = 0; i < optionToggle.Length; i++)
            optionToggle[i] = GetUIEventObjectMust<Toggle>(SafeBatteryOptions[i].Key);
        RefreshPerformance();
    }

    void RefreshPerformance()
    {
        // The numeric value of the frame rate setting is the button number, so it needs no
        // conversion.
        Choose(btnFrameRate, (int)Device.frameRateLimit);
        // OneMin, for example, is found at index 4 and selects the fourth button. A stored value
        // that SafeTimes lacks gives -1, which is no button's number.
        var idleTime = (eGameSafeMode)Device.safeBatteryQuality;
        // Skips index 0 of SafeTimes, which has no button.
        Choose(btnSafeTime, Array.IndexOf(SafeTimes, idleTime, startIndex: 1));
        // Shows the stored values without notifying, so that a refresh does not count as a change
        // by the player.
        for (var i = 0; i < optionToggle.Length; i++)
            optionToggle[i].Set(SafeBatteryOptions[i].Setting(Device), notify: false);
        if (uiSliderSafeModeBrightness != null)
            uiSliderSafeModeBrightness.Set(Device.safeBatteryBrightness, notify: false);
    }

    void OnClickPerformance(string key)
    {
        // These keys have fixed actions and return at once; the searches below handle the numbered
        // buttons and the battery options.
        switch (key)
        {
            case "btn_safe_optoins1": UseBatteryPreset(1); return;
            // The colon belongs to the key, as in WindowOption.xml.
            case "btn_safe_optoins2:": UseBatteryPreset(2); return;
            case "btn_safe_optoins3:": UseBatteryPreset(3); return;
            case "btn_safebatteryminus": Move(uiSliderSafeModeBrightness, -0.01f); return;
            case "btn_safebatteryplus": Move(uiSliderSafeModeBrightness, 0.01f); return;
        }
        // Finds the clicked button. Index 0 of btnSafeTime and btnFrameRate is no button.
        var time = Array.IndexOf(btnSafeTime, key);
        var rate = Array.IndexOf(btnFrameRate, key);
        // SafeBatteryOptions has no placeholder at index 0, so 0 is a valid result here, while the
        // two searches above need more than 0. A key that is not found gives -1 and matches no
        // branch.
        var batteryOption = Array.FindIndex(SafeBatteryOptions, option => option.Key == key);
        if (time > 0)
        {
            // Stores the value before the call, which takes no argument and so cannot be given the
            // new time.
            Device.safeBatteryQuality = (int)SafeTimes[time];
            GameManager.Instance.ApplyBatteryInterval();
        }
        else if (rate > 0)
        {
            Device.frameRateLimit = (eGameQuality)rate;
            GameManager.Instance.ApplyFrameRate();
            if (rate == HighFrameRate)
                WarnOfHighQuality();
        }
        else if (batteryOption >= 0)
        {
            var setting = SafeBatteryOptions[batteryOption].Setting;
            // Inverts the stored value and does not ask the toggle for its state.
            var isOn = setting(Device);
            setting.Set(Device, !isOn);
        }
    }

    void UseBatteryPreset(int level)
    {
        // A preset changes the idle time, the brightness and several options together, so the
        // whole page is refreshed afterwards.
        BatterySafeModeSetting(level);
        RefreshPerformance();
    }
}
