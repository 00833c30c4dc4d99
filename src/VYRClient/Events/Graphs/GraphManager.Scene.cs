using Engine;
using VYRShareLib;

namespace VYRClient;

// Gives event graphs access to the scene, the player and the camera.
public partial class GraphManager
{
    const string GlobalBoard = "Global", SharedZoneBoard = "Zone";

    ZoneBlackboard? zoneBlackboard, sceneBlackboard;

    /// <summary>The loaded zone; 0 outside zones.</summary>
    public int SceneID { get; set; }
    public eSceneType SceneType { get; set; }
    public string? SceneName { get; set; }
    public string? UserName { get; set; }
    public string? PlayerName { get; set; }
    public SceneObject? MyChar { get; set; }
    public Camera? MyCamera { get; set; }

    /// <summary>Whether characters are hidden, also those that appear later. The cast of a cutscene can stay visible.</summary>
    public bool isHideCharacter { get; private set; }
    public bool isHideCharacterBillboard { get; private set; }

    public static string BlackboardPath(string zoneName) => $"{resourceEvent}ZoneBlackboard/@{zoneName}Blackboard";

    public void OnScene(eSceneType sceneType, eSceneTriggerType type, int zoneID)
    {
        UnloadZoneBlackboard();
        SceneID = 0;
        if (type != eSceneTriggerType.Load)
            return;
        SceneID = zoneID;
        SceneType = sceneType;
        SceneName = DataManager.Instance.loaderZoneSetting?.GetSceneName(zoneID);
        if (sceneType == eSceneType.Zone)
            LoadZoneBlackboards();
        else // In a zone, the spawn of the player's character resets this.
            isInLayer = false;
        if (sceneType is eSceneType.Login or eSceneType.Lobby or eSceneType.LobbyCreate)
            ForgetCharacter();
    }

    public void SetHideCharacter(bool isHide, HashSet<ZoneCharacterControl>? ignoreHideZCCList = null)
    {
        isHideCharacter = isHide;
        foreach (var character in AllCharacters())
        {
            if (ignoreHideZCCList?.Contains(character) != true)
                character.EnableRender(!isHide);
            // Shows the player's own life bar again, if the options include it.
            if (!isHide && character.IsMyPC && character.uiBillboard != null)
                character.uiBillboard.RefreshLifebarAttach();
        }
    }

    public void SetHideCharacterBillboard(bool isHide)
    {
        isHideCharacterBillboard = isHide;
        foreach (var character in AllCharacters())
        {
            character.EnableBillboardRender(!isHide);
            // Shows the life bar with the billboard, if the player's options include it.
            if (character.IsMyPC && character.uiBillboard != null)
                character.uiBillboard.RefreshLifebarAttach();
        }
    }

    protected override void OnStart() => Init();

    void Init()
    {
        var globalBlackBoard = GlobalBlackboard.Find(GlobalBoard);
        if (globalBlackBoard != null)
        {
            void SetBlackBoardBind<T>(string propertyName, Func<T?> get, Action<T?> set) => globalBlackBoard.variables.FindOrAdd<T>(propertyName).Bind(get, set);

            SetBlackBoardBind(nameof(SceneID), () => SceneID, value => SceneID = value);
            SetBlackBoardBind(nameof(SceneType), () => SceneType, value => SceneType = value);
            SetBlackBoardBind(nameof(SceneName), () => SceneName, value => SceneName = value);
            SetBlackBoardBind(nameof(UserName), () => UserName, value => UserName = value);
            SetBlackBoardBind(nameof(PlayerName), () => PlayerName, value => PlayerName = value);
        }
        EventManager.Trigger.GetSceneTrigger().onScene += OnSceneReported;
        var units = EventManager.Trigger.GetUnitTrigger();
        units.onCreatePlayer += OnCreatePlayer;
        units.onDeletePlayer += OnDeletePlayer;
        units.onCreateModel += OnCreateModel;
        NetworkManager.Instance.onGameLost += StopAllBehaviour;
    }

    /// <summary>Calls <see cref="OnScene"/> when a scene other than a zone loads. For zones, SceneLoader calls it.</summary>
    void OnSceneReported(eSceneType sceneType, eSceneTriggerType type, int zoneID)
    {
        if (type == eSceneTriggerType.Load && sceneType != eSceneType.Zone)
            OnScene(sceneType, type, zoneID);
    }

    void LoadZoneBlackboards()
    {
        zoneBlackboard = LoadZoneBlackboard(SharedZoneBoard);
        if (SceneName is not null)
            sceneBlackboard = LoadZoneBlackboard(SceneName);
        if (zoneBlackboard == null)
            return;
        zoneBlackboard.variables.FindOrAdd<SceneObject>(nameof(MyChar)).Bind(() => MyChar, value => MyChar = value);
        zoneBlackboard.variables.FindOrAdd<Camera>(nameof(MyCamera)).Bind(() => MyCamera, value => MyCamera = value);
    }

    static ZoneBlackboard? LoadZoneBlackboard(string zoneName)
    {
        var template = ResourceManager.GetAsset<Template>(BlackboardPath(zoneName));
        return template != null ? template.Instantiate(EventManager.Instance.Object).GetComponent<ZoneBlackboard>() : null;
    }

    /// <summary>Destroys the blackboards at once, so that their names are free for those of the next zone.</summary>
    void UnloadZoneBlackboard()
    {
        if (sceneBlackboard != null)
            DestroyNow(sceneBlackboard.Object);
        if (zoneBlackboard != null)
            DestroyNow(zoneBlackboard.Object);
        sceneBlackboard = null;
        zoneBlackboard = null;
    }

    /// <summary>Removes the remaining graphs and resets the hiding flags, so that neither affects the next character.</summary>
    void ForgetCharacter()
    {
        foreach (var owner in ownerList.Keys.ToArray())
            RemoveGraphBehaviour(owner);
        isHideCharacter = false;
        isHideCharacterBillboard = false;
    }

    void OnCreatePlayer(int zid, int chaid)
    {
        var own = ZonePlayer.OwnCharacter;
        MyChar = own != null ? own.Object : null;
        MyCamera = ZoneCameraMain.IsInstall ? ZoneCameraMain.Instance.mainCam : null;
    }

    void OnCreateModel(int zid, int chaid, bool myPlayer, bool changeModel)
    {
        if (myPlayer && !changeModel && !isWaitZoneLoadingFinish)
            PlayAllBehaviour(onlyPaused: false);
    }

    void OnDeletePlayer(int zid, int chaid)
    {
        PauseAllBehaviour();
        MyChar = null;
        MyCamera = null;
    }

    static HashSet<ZoneCharacterControl> AllCharacters()
    {
        HashSet<ZoneCharacterControl> all = ZoneManager.IsInstall ? [.. ZoneManager.Instance.FindAllCharacter()] : [];
        var own = ZonePlayer.OwnCharacter;
        if (own != null)
            all.Add(own);
        return all;
    }
}
