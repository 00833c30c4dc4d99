using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Changes scenes, mostly in steps that the <see cref="LoadingManager"/> runs in the loading scene.</summary>
public partial class SceneLoader : SingletonComponentDontDestroy<SceneLoader>
{
    public const string cstrLoadingSceneName = "00Loading";
    public const string cstrLoginSceneName = "01LogoNLogin";
    public const string cstrLobbySceneName = "10Lobby";
    public const string cstrLobbyCreateSceneName = "11Lobby_Create";

    public const string ZoneUIRootPath = "Prefabs/Loading/ZoneUIRoot";

    /// <summary>The visual theme of the current zone; Normal outside zones.</summary>
    public static ZoneSettingData.eZoneTheme zoneThemeProfile = ZoneSettingData.eZoneTheme.Normal;

    /// <summary>The scene that opens in place of the login, such as a developers' tool.</summary>
    public static string? LoginReplacement { get; set; }

    eSceneType _sceneType = eSceneType.Login;
    eSceneType _prevSceneType = eSceneType.__MAX__;
    int _enterZoneId;
    Template? _zoneUIRootTemplate;
    string mSceneName = "";
    string mNavName = "";

    public eSceneType mPrevSceneType => _prevSceneType;

    public eSceneType mSceneType
    {
        get => _sceneType;
        set
        {
            _prevSceneType = _sceneType;
            _sceneType = value;
            GameLog.SetPrint(value == eSceneType.Zone);
        }
    }

    /// <summary>The zone that is current or being entered; 0 outside zones.</summary>
    public int enterZoneId => _enterZoneId;

    /// <summary>Whether all loading steps of the current zone have run.</summary>
    public bool zoneLoadingDone { get; set; }

    /// <summary>Whether the loading scene has faded out.</summary>
    public bool zoneLoadingImageHide { get; set; }

    /// <summary>The table row with the pictures and tips that the loading scene shows.</summary>
    public LoadingSceneData? loadingData { get; private set; }

    public Scene? mCurScene { get; private set; }
    /// <summary>The scene that was active before <see cref="mCurScene"/>.</summary>
    public Scene? mPrevScene { get; private set; }

    public SceneObject? ZoneUIRoot { get; private set; }

    public ZoneSettingData? GetZoneData() => DataManager.Instance.GetZoneSettingData(enterZoneId);
    [PublicAPI] public ZoneSettingData.eZoneStyle GetZoneStyle() => GetZoneData() is { } zone ? zone.zoneStyle : ZoneSettingData.eZoneStyle.PVE;
    [PublicAPI] public ZoneSettingData.eZoneMode GetZoneMode() => GetZoneData() is { } zone ? zone.zoneMode : ZoneSettingData.eZoneMode.Common;
    public InstanceSettingData.eDungeonType GetDungeonType() => GetZoneData() is { } zone ? zone.GetDungeonType() : InstanceSettingData.eDungeonType.None;
    [PublicAPI] public bool IsBattleFieldZone() => GetZoneMode() == ZoneSettingData.eZoneMode.AllianceBattleField;
    public bool IsWorldRaidDungeun() => GetDungeonType() == InstanceSettingData.eDungeonType.WorldRaidBoss;

    public void SetSceneName(string sceneName, string navName)
    {
        mSceneName = sceneName;
        mNavName = navName;
    }

    protected override void OnWake()
    {
        Object.GetOrAddComponent<CameraFader>();
        _zoneUIRootTemplate = UIResources.Load<Template>(ZoneUIRootPath);
        InitInfo();
    }

    protected override void OnEnabled()
    {
        mCurScene = Scenes.Active;
        Scenes.ActiveChanged += OnActiveSceneChanged;
    }

    protected override void OnDisabled() => Scenes.ActiveChanged -= OnActiveSceneChanged;

    void OnActiveSceneChanged(Scene before, Scene now)
    {
        mPrevScene = before;
        mCurScene = now;
        // Moves the managers out of the loading scene, which will be unloaded.
        if (mSceneType == eSceneType.Zone && before.Name == cstrLoadingSceneName)
            iSingletonComponent.MoveAll(before, now);
        // Drops the actions that wait for a zone, because the lobby was loaded instead.
        if (now.Name == cstrLobbySceneName)
            onUnloadLoadingSceneWhenNotLobby = null;
    }
}
