using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Starts the change to another scene: usually opens the loading scene, which then loads the new scene.
public partial class SceneLoader
{
    /// <summary>Changes the scene. Only a zone loads again if it is already open.</summary>
    public void LoadScene(eSceneType type, int zoneId)
    {
        ResourceManager.Instance.IsHurried = false;
        _isEndingUnloadLoadingScene = false;
        _enterZoneId = zoneId;
        if (type != eSceneType.Zone && type == mSceneType)
            return;
        loadingData = DataManager.Instance.loaderLoadingSceneData?.GetLoadingSceneData((int)mSceneType, (int)type, zoneId);
        // Sets the new scene's type. The setter saves the old type in mPrevSceneType.
        mSceneType = type;
        zoneLoadingDone = false;
        zoneLoadingImageHide = false;
        if (type == eSceneType.Zone || mPrevSceneType == eSceneType.Zone)
            BGMManager.Instance.ClearTracksAll(stopBGM: true);
        // Ends matchmaking on the client when a zone or the lobby loads.
        if (type is eSceneType.Zone or eSceneType.Lobby)
            EndTimer();
        if (type == eSceneType.Zone)
        {
            NetworkManager.Instance.OnZone();
            PathFindManager.Instance.InitDataPath(NavigationDataPath);
        }
        if (type == eSceneType.Lobby)
        {
            QuestManager.Instance.OnLoadSceneLobby();
            NetworkManager.Instance.OnLoadSceneLobby();
            // Loads the lobby without a loading scene, unless the player comes from a zone.
            if (mPrevSceneType != eSceneType.Zone)
            {
                UnloadScene();
                StartCoroutine(CoLoadLobby());
                return;
            }
        }
        // Stops an earlier change of scenes that is still running.
        _unloadLoading?.Stop();
        _loadLoading?.Stop();
        _loadLoading = StartCoroutine(CoLoadLoadingScene());
    }

    IEnumerator CoLoadLoadingScene()
    {
        // Stops ZonePlayer's coroutine that reports area changes in the previous zone.
        if (mSceneType == eSceneType.Zone && ZonePlayer.IsInstall)
            ZonePlayer.Instance.StopAllCoroutines();
        if (Scenes.ByName(cstrLoadingSceneName) is { } old && Scenes.UnloadAsync(old) is { } unload)
            yield return unload;
        if (Scenes.LoadAsync(cstrLoadingSceneName, additive: true) is not { } load)
            yield break;
        yield return load;
        if (Scenes.ByName(cstrLoadingSceneName) is { } loading)
            Scenes.SetActive(loading);
        if (mSceneType != eSceneType.Zone)
            yield break;
        // Shows the loading scene before LoadAhead reads the navmesh file, which stops the picture for a moment.
        yield return null;
        PathFindManager.Instance.LoadAhead(enterZoneId);
    }
}
