using Engine;
using static VYRClient.GameConfig;

namespace VYRClient;

/// <summary>Saves the battery while the player of a zone does nothing.</summary>
public partial class GameManager
{
    const float UntilHidden = 9999999;

    bool safeBatteryMode;

    /// <summary>Idle seconds before it begins; 0 for never.</summary>
    float safeBatteryIntervalTime = 999999;

    /// <summary>When the player last did something; 0 for not yet.</summary>
    double lastEventTime;

    public bool IsSafeBattery => safeBatteryMode;

    public void ApplyBatteryInterval() => ApplyBatteryInterval(Device.safeBatteryQuality);

    public void ApplyBatteryInterval(float setTime)
    {
        safeBatteryIntervalTime = setTime;
        SafeBatteryOff();
    }

    /// <summary>The player is there, whatever the hands do.</summary>
    public void SafeBatteryOff()
    {
        SafeBattery(false);
        lastEventTime = Clock.ExactTime;
    }

    public void SafeBattery(bool flag)
    {
        if (AccountInfo.applicationIsQuitting || flag == safeBatteryMode)
            return;
        safeBatteryMode = flag;
        if (flag)
        {
            PopupHudMessageBox2.Show(Localization.Get("UI_Option_Performance_Battery_Text"), UntilHidden, 0);
            _ApplySafeBatteryMode();
            return;
        }
        if (UIManager.IsInstall)
            UIManager.Instance.HideUI(UIName.POPUP_HUD_MESSAGE_BOX2);
        _ResetSafeBatteryMode();
    }

    void UpdateSafeMode()
    {
        if (safeBatteryIntervalTime == 0 || !IsInZone || !SceneLoader.Instance.zoneLoadingImageHide || !applicationForcusOn)
        {
            SafeBatteryOff();
            return;
        }
        if (lastEventTime == 0 || Input.AnyKey)
            lastEventTime = Clock.ExactTime;
        SafeBattery(Clock.ExactTime - lastEventTime > safeBatteryIntervalTime);
    }

    void _ApplySafeBatteryMode()
    {
        var device = Device;
        PlatformManager.Instance.SetBrightness(true, device.safeBatteryBrightness);
        if (device.safeBatteryFrameRate)
            ApplyFrameRate(eGameQuality.VeryLow);
        if (device.safeBatteryResolution && device.resolutionQuality >= eGameQuality.Normal)
            ApplyResolutionQuality(eGameQuality.Low);
        if (device.safeBatteryTerrainQuality && StreamingManager.instance is { } streaming)
            streaming.ApplyPerformanceMode(true);
        if (device.safeBatteryShadowQuality)
            ApplyShadowQuality(eGameQuality.VeryLow);
        if (device.safeBatteryDetailCharacterLimit)
            DetailCharacterLimit = FewDetailCharacters;
        if (!device.safeBatteryEffectQuality)
            return;
        EffectQuality = eGameQuality.VeryLow;
        ApplyPostEffectQuality(eGameQuality.VeryLow);
    }

    void _ResetSafeBatteryMode()
    {
        PlatformManager.Instance.SetBrightness(false, 1);
        ApplyGraphicQuality(false);
    }
}
