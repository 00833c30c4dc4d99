/*
 * Dims the screen and lowers graphics levels after a time without input, and restores the player's
 * settings at the next input. UpdateSafeMode measures the idle time and passes the wanted state to
 * SaveBattery, which acts when the state changes. The nested BatterySaving holds the state and the
 * timer, and changes graphics through the GameManager it belongs to.
 */
using System.Numerics;
using Engine;
using static VYRClient.GameConfig;

namespace VYRClient;

// Saves the battery while the player is idle in a zone.
public partial class GameManager
{
    BatterySaving PowerSaving => field ??= new(this);

    public bool IsSafeBattery => PowerSaving.IsOn;

    public void ApplyBatteryInterval() => ApplyBatteryInterval(Device.safeBatteryQuality);

    public void ApplyBatteryInterval(float setTime) => PowerSaving.Begin(setTime);

    /// <summary>Ends battery saving and restarts the idle time.</summary>
    public void SafeBatteryOff() => PowerSaving.RestartIdleTime();

    [PublicAPI] public void SafeBattery(bool flag) => PowerSaving.SaveBattery(flag);

    sealed class BatterySaving(GameManager self)
    {
        const float ForEver = 9999999, WakingSeconds = 0.2f;

        bool safeBatteryMode;

        /// <summary>Idle seconds before battery saving begins; 0 for never.</summary>
        float safeBatteryIntervalTime = 999999;

        /// <summary>Start of the idle time, in seconds; 0 until it is first set.</summary>
        double lastEventTime;

        Vector2 _lastPointer;

        public bool IsOn => safeBatteryMode;

        public void Begin(float idleSeconds)
        {
            safeBatteryIntervalTime = idleSeconds;
            RestartIdleTime();
        }

        public void RestartIdleTime()
        {
            // Ends the mode before resetting the timer, so a new interval from Begin also starts
            // with normal graphics.
            SaveBattery(false);
            lastEventTime = Clock.ExactTime;
        }

        public void SaveBattery(bool isOn)
        {
            // UpdateSafeMode requests a state on each call; without this test, the message and the
            // graphics settings would be applied again every time.
            if (FrameLoop.IsQuitting || isOn == safeBatteryMode)
                return;
            safeBatteryMode = isOn;
            // Blocks question boxes, because a click that ends battery saving must not also answer them.
            if (UIManager.IsInstall && UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Popup3) is { } questions)
                UIEvents.BlockInput(questions.Object, isOn ? ForEver : WakingSeconds);
            if (isOn)
            {
                PopupHudMessageBox2.Show(Localization.Get("UI_Option_Performance_Battery_Text"), ForEver, delayTime: 0);
                _ApplySafeBatteryMode();
                return;
            }
            if (UIManager.IsInstall)
                UIManager.Hide<PopupHudMessageBox2>();
            _ResetSafeBatteryMode();
        }

        public void UpdateSafeMode()
        {
            // Time spent outside a zone, on the loading image or in another application does not
            // count as idle, because the timer restarts here. An interval of 0 takes the same
            // path, so saving never begins from here.
            if (safeBatteryIntervalTime == 0 || !IsInZone || !SceneLoader.Instance.zoneLoadingImageHide || !self.applicationForcusOn)
            {
                RestartIdleTime();
                return;
            }
            var hasPointerMoved = Input.Pointer != _lastPointer;
            _lastPointer = Input.Pointer;
            if (lastEventTime == 0 || Input.AnyKey || Input.Wheel != 0 || hasPointerMoved)
                lastEventTime = Clock.ExactTime;
            // With an interval of 300 and the last input at 1000, saving begins once the clock
            // passes 1300. Input moves lastEventTime to the present, so the same comparison then
            // ends saving.
            SaveBattery(Clock.ExactTime - lastEventTime > safeBatteryIntervalTime);
        }

        void _ApplySafeBatteryMode()
        {
            var device = Device;
            PlatformManager.Instance.SetBrightness(enable: true, device.safeBatteryBrightness);
            if (device.safeBatteryFrameRate)
                self.ApplyFrameRate(eGameQuality.VeryLow);
            // Low and VeryLow both render at most 540 lines, so the switch is left out below
            // Normal.
            if (device.safeBatteryResolution && device.resolutionQuality >= eGameQuality.Normal)
                self.ApplyResolutionQuality(eGameQuality.Low);
            if (device.safeBatteryTerrainQuality && StreamingManager.instance is { } streaming)
                streaming.ApplyPerformanceMode(true);
            if (device.safeBatteryShadowQuality)
                self.ApplyShadowQuality(eGameQuality.VeryLow);
            if (device.safeBatteryDetailCharacterLimit)
                self.DetailCharacterLimit = FewDetailCharacters;
            // Leaves the method early, so a step added below would depend on the effect option
            // too.
            if (!device.safeBatteryEffectQuality)
                return;
            self.EffectQuality = eGameQuality.VeryLow;
            self.ApplyPostEffectQuality(eGameQuality.VeryLow);
        }

        void _ResetSafeBatteryMode()
        {
            PlatformManager.Instance.SetBrightness(enable: false, brightness: 1);
            // Reads the player's levels from Device again, so the levels replaced during saving
            // need not be remembered.
            self.ApplyGraphicQuality(flushMemory: false);
        }
    }
}
