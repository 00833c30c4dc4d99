using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Leads from scene to scene, with the loading scene laid over the change.</summary>
public partial class SceneLoader : SingletonComponentDontDestroy<SceneLoader>
{
    const string cstrLoadingSceneName = "00Loading";
    const string cstrLobbySceneName = "10Lobby";

    eSceneType _sceneType = eSceneType.Login;
    bool _isEndingUnloadLoadingScene;

    public eSceneType mPrevSceneType { get; private set; } = eSceneType.__MAX__;

    public eSceneType mSceneType
    {
        get => _sceneType;
        set
        {
            mPrevSceneType = _sceneType;
            _sceneType = value;
            GameLog.SetPrint(value == eSceneType.Zone);
        }
    }

    /// <summary>The zone that is entered or current, 0 elsewhere.</summary>
    public int enterZoneId { get; private set; }

    /// <summary>Every loading step of the current zone has run.</summary>
    public bool zoneLoadingDone { get; set; }

    /// <summary>The loading scene has faded out.</summary>
    public bool zoneLoadingImageHide { get; set; }

    /// <summary>Milliseconds that the last ping took.</summary>
    public long ping { get; private set; }
    public string strPing { get; private set; } = "";

    /// <summary>The loading scene is on its way out.</summary>
    public static bool IsEndingUnloadLoadingScene => IsInstall && Instance._isEndingUnloadLoadingScene;

    /// <summary>Changes the scene. A zone is always loaded anew, any other scene only from another one.</summary>
    public void LoadScene(eSceneType type, int zoneId)
    {
        _isEndingUnloadLoadingScene = false;
        enterZoneId = zoneId;
        if (type != eSceneType.Zone && type == mSceneType)
            return;
        mSceneType = type;
        zoneLoadingDone = false;
        zoneLoadingImageHide = false;
        if (type == eSceneType.Zone)
            NetworkManager.Instance.OnZone();
        if (type == eSceneType.Lobby)
        {
            NetworkManager.Instance.OnLoadSceneLobby();
            if (mPrevSceneType != eSceneType.Zone)
            {
                Scenes.LoadAsync(cstrLobbySceneName, false);
                return;
            }
        }
        StartRoutine(CoLoadLoadingScene());
    }

    /// <summary>Keeps when a ping left and when its answer came, and returns the time between.</summary>
    public long SetPingTicks(long sendTime, long recvTime)
    {
        ping = Math.Max(0, recvTime - sendTime);
        strPing = ping + "ms";
        return ping;
    }

    static IEnumerator CoLoadLoadingScene()
    {
        if (Scenes.LoadAsync(cstrLoadingSceneName, true) is not { } load)
            yield break;
        yield return load;
        if (Scenes.ByName(cstrLoadingSceneName) is { } loading)
            Scenes.SetActive(loading);
    }
}
