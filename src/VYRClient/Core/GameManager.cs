using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Manages fonts, sound, quality, battery saving, memory and the back key.</summary>
public partial class GameManager : SingletonComponentDontDestroy<GameManager>, IEachFrame
{
    const string FirstQualitySetting = "FirstQualitySetting";

    /// <summary>The operator of this build: the company that runs its servers.</summary>
    public static readonly eServiceType serviceType = eServiceType.Daxor;

    string recaptchaURL = "";

    /// <summary>Whether the application has focus. Without it, battery saving does not start.</summary>
    bool applicationForcusOn = true;

    /// <summary>Whether the reply to <see cref="SendActorCheck"/> is pending. The request is sent when the application resumes.</summary>
    public bool appPauseActorChecking { get; set; }

    /// <summary>Whether the client has reconnected and waits for the reply to <see cref="CS_ZoneActorCheck"/>.</summary>
    public bool fastLoginRunning { get; set; }

    /// <summary>Whether a text field has the focus, or the game has just closed it.</summary>
    public static bool IsTyping => FocusedInput != null || InterruptedTyping.TakesKeys;

    /// <summary>The text field with the caret.</summary>
    public static InputField? FocusedInput => UIEvents.Selected is { } selected ? selected.GetComponent<InputField>() : null;

    public static bool IsInZone => SceneLoader.IsInstall && SceneLoader.Instance.mSceneType == eSceneType.Zone;

    /// <summary>The folder of files that ship with the program, such as movies.</summary>
    public static string streamingAssetsPath { get; set; } = Path.Combine(AppContext.BaseDirectory, "StreamingAssets");

    /// <summary>The folder of the movies, with a trailing "/".</summary>
    public static string externalDataPath
    {
        get
        {
            var folder = UserFiles.Folder;
            if (LoadingManager.UseIOSBackgroundDownload)
                folder = LoadingManager.TemporaryCachePath;
            else if (LoadingManager.IsStandaloneBuild())
                folder = streamingAssetsPath;
            return folder + "/externalData/";
        }
    }

    /// <summary>Stores the address of the captcha page that the login server has sent. Nothing opens the page.</summary>
    public void SetRecaptchaURL(string url) => recaptchaURL = url;

    public void EachFrame()
    {
        FollowWithListener();
        if (Input.WentDown(Key.Escape) && !IsTyping)
            OnBackKey();
        UpdateDebugText();
        PowerSaving.UpdateSafeMode();
        MemoryFlushing.FlushIfDue();
        bingoInfo.Update();
    }

    protected override void OnWake()
    {
        GameTime.Initialize();
        RuleClock.Seconds = static () => (float)Clock.RealTime;
        App.LowMemory += MemoryFlushing.OnLow;
        GameLog.SetActiveLog(false);
        EventManager.Install();
        CurFont = Engine.Assets.Load<Font>("Font/default");
        UpdateFont();
        InitAudioListener();
        InitQuality();
        if (StoredSettings.GetInt(FirstQualitySetting) != 0)
            return;
        CheckAutoQuality();
        GameConfig.SaveDeviceData();
        StoredSettings.Set(FirstQualitySetting, 1);
    }

    protected override void OnPause(bool paused)
    {
        if (!paused)
            SendActorCheck();
    }

    protected override void OnFocus(bool focused)
    {
        applicationForcusOn = focused;
        if (!focused)
            SafeBatteryOff();
    }

    protected override void OnQuit()
    {
        base.OnQuit();
        SafeBatteryOff();
    }

    protected override void OnDestroyed()
    {
        App.LowMemory -= MemoryFlushing.OnLow;
        Screen.Resized -= FitRenderSize;
        StopAllCoroutines();
        LoadedSubGameData = false;
        base.OnDestroyed();
    }
}
