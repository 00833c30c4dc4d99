using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Watches over the whole application from the end of table loading on.</summary>
public partial class GameManager : SingletonComponentDontDestroy<GameManager>, IEachFrame
{
    const string FirstQualitySetting = "FirstQualitySetting";

    /// <summary>The operator that this build is made for.</summary>
    public static readonly eServiceType serviceType = eServiceType.Daxor;

    string recaptchaURL = "";

    /// <summary>Battery saving waits for the player to come back.</summary>
    bool applicationForcusOn = true;

    /// <summary>The server was asked whether the character still stands in its zone, after a pause.</summary>
    public bool appPauseActorChecking { get; set; }

    /// <summary>The same after a reconnection.</summary>
    public bool fastLoginRunning { get; set; }

    /// <summary>The keys belong to a text, also for a moment after its field has gone by itself.</summary>
    public static bool IsTyping => FocusedInput != null || InterruptedTyping.TakesKeys;

    /// <summary>The field that has the caret.</summary>
    public static InputField? FocusedInput => UIEvents.Selected is { } selected ? selected.GetComponent<InputField>() : null;

    public static bool IsInZone => SceneLoader.IsInstall && SceneLoader.Instance.mSceneType == eSceneType.Zone;

    /// <summary>What ships with the program as plain files.</summary>
    public static string streamingAssetsPath { get; set; } = Path.Combine(AppContext.BaseDirectory, "StreamingAssets");

    /// <summary>The folder of the movies, with a closing "/".</summary>
    public static string externalDataPath
    {
        get
        {
            var folder =
                LoadingManager.UseIOSBackgroundDownload ? LoadingManager.TemporaryCachePath
                : LoadingManager.IsStandaloneBuild() ? streamingAssetsPath
                : UserFiles.Folder;
            return folder + "/externalData/";
        }
    }

    /// <summary>Where the player may prove to be no machine.</summary>
    public void SetRecaptchaURL(string url) => recaptchaURL = url;

    public void EachFrame()
    {
        FollowWithListener();
        if (Input.WentDown(Key.Escape) && !IsTyping)
            OnBackKey();
        UpdateDebugText();
        Saving.UpdateSafeMode();
        Flushing.Step();
        bingoInfo.Update();
    }

    protected override void OnWake()
    {
        GameTime.Initialize();
        RuleClock.Seconds = static () => (float)Clock.RealTime;
        App.LowMemory += Flushing.OnLow;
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
        App.LowMemory -= Flushing.OnLow;
        Screen.Resized -= FitRenderSize;
        StopAllCoroutines();
        LoadedSubGameData = false;
        base.OnDestroyed();
    }
}
