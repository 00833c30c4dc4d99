using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Runs the login scene: opens its window, connects the parts of the login, and shows notices.</summary>
public partial class LoginManager : SingletonComponent<LoginManager>
{
    const float HiddenSeconds = 1.5f, FadeSeconds = 0.5f;
    const string TrailerVideo = "trailer01.mp4";
    const GameConfig.eGameQuality SafeQuality = GameConfig.eGameQuality.High, SafeFrameRate = GameConfig.eGameQuality.Normal;

    /// <summary>Runs once when the next login scene starts. <see cref="SystemManager.RestartApp"/> does not reset it.</summary>
    public static Action? onLoginScene;

    static readonly Vector3 VideoPlace = new(0, 0, -1.45f);

    /// <summary>Cutscene behind the window, null if the scene has none.</summary>
    public Cutscene? cutscene;

    /// <summary>Video of the scene, null if it has none.</summary>
    public MediaPlayer? video;

    public WindowLogin? loginUI { get; private set; }

    /// <summary>Shows the state of the login in the window's label. An empty text hides the label.</summary>
    public static void SetConnectionLabel(string? text)
    {
        if (IsInstall && Instance.loginUI is { } window && window != null)
            window.SetConnectionLabel(text ?? "");
    }

    public static void ShowNetworkErrorPopup() =>
        PopUpMessageBox.Show(Localization.Get("UIConfirm"), Localization.Get("UIHUD_Popup_NetworkErrorText"), PopUpMessageBox.ePopupType.Ok);

    public static void ShowMaintenancePopup()
    {
        ConfirmDialog.RequireAnswer(PopUpMessageBox.Show(Localization.Get("UITitle_OptionServicePopupTitle"),
            Localization.Get("UIOptionServiceMaintenance"), PopUpMessageBox.ePopupType.Ok, static (_, _) => SystemManager.RestartApp()));
        SetConnectionLabel("");
    }

    /// <summary>Lets the player sign in. Called when the loading scene has been unloaded.</summary>
    public void StartTest()
    {
        Init();
        StartCoroutine(StartProcedure());
    }

    public void Init()
    {
        var window = UIManager.Open<WindowLogin>();
        var panel = GetInChildren<LoginDevUI>(inactiveToo: true);
        var packets = GetInChildren<LoginPacketHandler>(inactiveToo: true);
        var bridge = GetInChildren<LoginToGameServerBridge>(inactiveToo: true);
        if (window == null || panel == null || packets == null || bridge == null)
        {
            Log.Error("The login scene lacks its window or a part of the login chain");
            return;
        }
        loginUI = window;
        var connecter = LoginServerConnecter.MakeConnecter(panel._inputId);
        bridge.Init(window, panel);
        packets.SetServerBridge(bridge);
        connecter.Init(bridge.StartLogin);
        panel.Init(bridge, connecter);
        window.InitLoginScene(bridge, connecter, panel);
        StartCoroutine(WindowFadeIn(window));
        if (IsTooMuchForMostDevices(GameConfig.Device))
            PopUpMessageBox.Show(Localization.Get("UIConfirm"), Localization.Get("UI_Option_MsgWarningNotice"), PopUpMessageBox.ePopupType.Ok);
    }

    [PublicAPI]
    public void PlayTrailer()
    {
        var player = new TarvikVideoPlayer();
        player.Init(OnPlayVideoEnd, OnPlayVideoEnd, OnReadyToPlay);
        player.Prepre(MediaPlayer.FileLocation.AbsolutePathOrURL, "file://" + GameManager.externalDataPath + TrailerVideo);
    }

    [Operation]
    public void OnVideoPrepare()
    {
        if (video == null)
            return;
        video.Object.SetActive(true);
        video.Transform.Position = VideoPlace;
        video.Play();
    }

    [PublicAPI] public void ShowLogo() { }

    /// <summary>Opens the loading scene first if the program started with the login scene.</summary>
    protected override void OnWake()
    {
        if (SceneLoader.IsInstall)
            Install();
        else
            Scenes.LoadAsync(SceneLoader.cstrLoadingSceneName, additive: false);
    }

    protected override void OnStart()
    {
        if (cutscene != null)
            cutscene.Play(startTime: 0, cutscene.length, Cutscene.WrapMode.Once, onStop: null);
        var action = onLoginScene;
        onLoginScene = null;
        action?.Invoke();
    }

    protected override void OnDestroyed()
    {
        if (cutscene != null)
            cutscene.Stop();
        if (video != null)
            video.Stop();
        base.OnDestroyed();
    }

    protected override void Dispose(bool disposing) { }

    static void OnReadyToPlay(MediaPlayer player) => player.Play();

    static void OnPlayVideoEnd() => BGMManager.Instance.PlayBGM();

    static IEnumerator WindowFadeIn(WindowLogin window)
    {
        var widget = window.GetComponent<Widget>()!;
        widget.Alpha = 0;
        yield return Waiters.Seconds(HiddenSeconds);
        for (var time = 0f; time < FadeSeconds; time += Clock.Delta)
        {
            widget.Alpha = time / FadeSeconds;
            yield return null;
        }
        widget.Alpha = 1;
    }

    IEnumerator StartProcedure()
    {
        yield return null;
        var version = GameConfig.System.buildProductVersion;
        var window = loginUI;
        if (window != null)
            window.SetVersion($"{version}{AssetBundleManager.GetDisplayPatchRevisionNo(version)}");
        var platform = PlatformManager.Instance;
        if (platform.IsMaintenance())
        {
            platform.CallPlacement(ThirdPartySymbols._PLACE_Maintenance);
            platform.ShowPlatformBanner(ThirdPartySymbols._OZU_BANNER_ID_MAINTENANCE,
                () => platform.ShowPlatformBanner(ThirdPartySymbols._OZU_BANNER_ID_MAINTENANCE_BUILDTYPE, bannerDismissCallback: null));
        }
        // Shows the queued message boxes one after another.
        PopUpMessageBox.DequeueMsg();
    }

    /// <summary>Whether the graphics settings are too high for most devices.</summary>
    static bool IsTooMuchForMostDevices(DeviceConfigData device)
    {
        if (device.graphicQuality > SafeQuality || device.shadowQuality > SafeQuality || device.terrainQuality > SafeQuality)
            return true;
        // Ignores the settings below on computers, where they are high by default.
        if (!DeviceInfo.IsPhone)
            return false;
        return device.resolutionQuality > SafeQuality || device.textureResolutuinQuality > SafeQuality || device.frameRateLimit > SafeFrameRate;
    }
}
