using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Steps that the loading scene runs between two scenes, declared in the order in which they run.
public partial class SceneLoader
{
    const string NavigationDataPath = "data";
    const int LobbyEffectId = 70116;

    Coroutine? _sceneLoad;

    /// <summary>Whether the last scene requested by <see cref="CoLoadScene"/> is still loading. Also false if loading has failed.</summary>
    public bool IsSceneLoading => _sceneLoad is { IsDone: false };

    /// <summary>Removes the old scene's contents. Returns the progress after each step, up to 1.</summary>
    public IEnumerable<float> EnmUnloadScene()
    {
        if (ZoneManager.IsInstall)
            ZoneManager.Instance.RemoveAllCharacter();
        yield return 0;
        if (ZoneUIRoot != null)
            ZoneUIRoot.SetActive(false);
        yield return 0.1f;
        EventManager.UnloadScene();
        yield return 0.2f;
        // Removes the old zone's blackboards. Unload ignores the other arguments, which already belong to the new scene.
        GraphManager.Instance.OnScene(mSceneType, eSceneTriggerType.Unload, enterZoneId);
        yield return 0.3f;
        EffectManager.DeleteEffectAll(removeSound: false);
        yield return 0.4f;
        UIManager.Instance.DeleteUIAll();
        Destroy(ZoneUIRoot);
        ZoneUIRoot = null;
        yield return 0.6f;
        ResourceManager.Instance.ClearResource();
        yield return 0.6f; // this step does not move the progress bar
        if (mPrevSceneType == eSceneType.Zone)
            ZoneManager.Uninstall();
        GameManager.Instance.SceneUnload();
        yield return 1;
    }

    /// <summary>Removes the contents of the old scene at once.</summary>
    public void UnloadScene()
    {
        foreach (var _ in EnmUnloadScene())
        {
        }
    }

    public void ClearBehaviourObjectPool()
    {
        if (mPrevSceneType == eSceneType.Zone)
            ZoneCharacterBehavior.ClearBehaviorObjectPool();
    }

    /// <summary>Preloads nothing. Returns only the progress, from 0 to 1.</summary>
    public IEnumerable<float> EnmPreLoading()
    {
        yield return 0;
        yield return 1;
    }

    /// <param name="callback">receives the scene's name, whether it has begun to open, and the operation</param>
    public IEnumerator CoLoadScene(Action<string, bool, SceneOperation?>? callback)
    {
        GameManager.Instance.ApplyGraphicQuality(flushMemory: true);
        GameManager.Instance.ApplyPerformanceQuality();
        zoneThemeProfile = ZoneSettingData.eZoneTheme.Normal;
        switch (mSceneType)
        {
            case eSceneType.Login:
                LeaveZoneFor(cstrLoginSceneName);
                break;
            case eSceneType.Lobby:
                LeaveZoneFor(cstrLobbySceneName);
                break;
            case eSceneType.LobbyCreate:
                LeaveZoneFor(cstrLobbyCreateSceneName);
                break;
            case eSceneType.Zone:
                var zone = GetZoneData();
                zoneThemeProfile = zone?.zoneTheme ?? default;
                SetSceneName(zone?.sceneName ?? "", zone?.navName ?? "");
                break;
        }
        if (mSceneName.Length == 0)
            SetSceneName(cstrLoginSceneName, navName: "");
        // After a zone, the lobby replaces all scenes, including the loading scene.
        var replacesAll = mSceneType == eSceneType.Lobby && mPrevSceneType == eSceneType.Zone;
        return LoadAsyncAssetBundleScene(callback, additive: !replacesAll);
    }

    public void ZoneUILoad()
    {
        ZoneUIRoot = _zoneUIRootTemplate != null ? _zoneUIRootTemplate.Instantiate() : new SceneObject(nameof(ZoneUIRoot));
    }

    public void UIManagerInit()
    {
        if (ZoneUIRoot == null)
            return;
        UIManager.Instance.InitUI(ZoneUIRoot.GetInChildren<UIRoot>());
        ZoneUIRoot.GetOrAddComponent<UIZoneHUD>();
    }

    public void PathFindManagerInit()
    {
        PathFindManager.Instance.InitDataPath(NavigationDataPath);
        PathFindManager.Instance.ClearNavMeshData();
    }

    public void GraphManagerInit() => GraphManager.Instance.OnScene(mSceneType, eSceneTriggerType.Load, enterZoneId);

    public void EventManagerInit() => EventManager.LoadScene(enterZoneId, mSceneType);

    public void CommonManagerInit() => InitManagers();

    /// <summary>Creates the handler of a zone's messages. The branch for the lobby is not used.</summary>
    void InitManagers()
    {
        if (mSceneType == eSceneType.Zone)
            new SceneObject("PacketHandler").AddComponent<ZonePacketHandler>();
        else if (mSceneType == eSceneType.Lobby)
            EffectManager.PlayEffect(LobbyEffectId);
    }

    void LeaveZoneFor(string sceneName)
    {
        _enterZoneId = 0;
        SetSceneName(sceneName, navName: "");
    }

    /// <summary>Loads the lobby without a loading scene. If this fails, shows a popup that restarts the game.</summary>
    static IEnumerator CoLoadLobby()
    {
        SceneOperation? load = null;
        yield return AssetBundleManager.LoadSceneAsync(cstrLobbySceneName, (_, _, operation) => load = operation, loadLevelAdditive: false);
        if (load is { Failed: false })
            yield break;
        UIManager.Instance.InitUI(); // the popup needs the UI
        NetworkManager.ShowNetErrRestartAppPopup();
    }

    IEnumerator LoadAsyncAssetBundleScene(Action<string, bool, SceneOperation?>? callback, bool additive)
    {
        // Opens a developer tool's scene instead of the login, if one is set.
        if (mSceneName == cstrLoginSceneName && LoginReplacement is { } scene)
            callback?.Invoke(scene, true, Scenes.LoadAsync(scene, additive));
        else
            _sceneLoad = AssetBundleManager.LoadSceneAsync(mSceneName, callback, additive);
        yield return null;
    }
}
