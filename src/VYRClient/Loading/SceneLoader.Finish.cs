using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Fades out the loading scene when the new scene is ready.
public partial class SceneLoader
{
    /// <summary>Longest wait for the streamed map around the player, in seconds.</summary>
    const float defaultWaitTime = 10;

    const int FramesAfterModel = 5;
    const int FirstFieldZoneId = 3;

    /// <summary>Requests to leave the zone. If the loading scene is open, first waits until it is unloaded.</summary>
    static readonly Action<eZoneChangeType> __actionSendZoneLeave = static zoneChangeType =>
    {
        if (Scenes.ByName(cstrLoadingSceneName) is null)
            ZoneUtil.SendZoneLeave(zoneChangeType);
        else
            Instance.onUnloadLoadingSceneWhenNotLobby += () => ZoneUtil.SendZoneLeave(zoneChangeType);
    };

    bool showOzuBanner = true;
    /// <summary>Whether the wait for the player's model is over. In a zone, <see cref="OnCreateModel"/> sets it.</summary>
    bool unLoadLoadingScene;
    /// <summary>Whether the wait for the streamed map around the player is over.</summary>
    bool _isEndStreamingMapLoading;
    bool _isEndingUnloadLoadingScene;
    Coroutine? _loadLoading;
    Coroutine? _unloadLoading;
    public Action? onUnloadLoadingSceneWhenNotLobby;

    /// <summary>Whether the loading scene is fading out or has already disappeared.</summary>
    public static bool IsEndingUnloadLoadingScene => IsInstall && Instance._isEndingUnloadLoadingScene;

    /// <summary>Whether the loading scene covers a zone in which the player's character does not exist yet.</summary>
    public static bool IsAwaitingSpawn => IsInstall && Instance.mSceneType == eSceneType.Zone && ZonePlayer.OwnCharacter == null && LoadingManager.IsShow;

    /// <summary>Closes the loading scene. In a zone, first waits for the player's character.</summary>
    public void LoadingSceneCompleted(LoadingManager? loadingManager)
    {
        // In a zone, keeps the loading scene open until the player's model exists.
        unLoadLoadingScene = false;
        _isEndStreamingMapLoading = true;
        if (mSceneType == eSceneType.Zone)
        {
            zoneLoadingDone = true;
            ResourceManager.Instance.IsHurried = true;
            ZoneManager.Instance.SendRequestZoneMySpawnInfo(() => AwaitZone(loadingManager));
            return;
        }
        unLoadLoadingScene = true;
        StartUnloading(loadingManager);
    }

    /// <summary>Waits for the map around the player and for the player's model.</summary>
    void AwaitZone(LoadingManager? loadingManager)
    {
        var trigger = EventManager.Trigger;
        trigger.GetUnitTrigger().onCreateModel -= OnCreateModel;
        trigger.GetUnitTrigger().onCreateModel += OnCreateModel;
        if (StreamingManager.IsStreamingMap)
        {
            _isEndStreamingMapLoading = false;
            trigger.GetStreamingTrigger().onStreamingOnOffEvent -= OnStreaming;
            trigger.GetStreamingTrigger().onStreamingOnOffEvent += OnStreaming;
        }
        else
        {
            // Reports the zone as loaded at once. For a streamed map, FinishMapLoading reports it later.
            ZoneManager.Instance.SendZoneLoadingFinish();
        }
        StartUnloading(loadingManager);
    }

    void OnCreateModel(int zid, int chaid, bool myPlayer, bool changeModel)
    {
        if (!myPlayer || changeModel)
            return;
        EventManager.Trigger.GetUnitTrigger().onCreateModel -= OnCreateModel;
        unLoadLoadingScene = true;
    }

    void OnStreaming(bool isOn, bool isfast)
    {
        // The ground under the player is loaded when fast streaming (isfast) ends.
        var isGroundLoaded = isfast && !isOn;
        if (isGroundLoaded && !_isEndStreamingMapLoading)
            FinishMapLoading();
    }

    void FinishMapLoading()
    {
        EventManager.Trigger.GetStreamingTrigger().onStreamingOnOffEvent -= OnStreaming;
        _isEndStreamingMapLoading = true;
        ZoneManager.Instance.SendZoneLoadingFinish();
    }

    void StartUnloading(LoadingManager? loadingManager)
    {
        _unloadLoading?.Stop();
        _unloadLoading = StartCoroutine(CoUnLoadLoadingScene(loadingManager));
    }

    IEnumerator CoUnLoadLoadingScene(LoadingManager? loadingManager)
    {
        var began = Clock.ExactTime;
        while (!_isEndStreamingMapLoading && Clock.ExactTime - began < defaultWaitTime)
            yield return null;
        // After defaultWaitTime, enters the zone although its map is still loading.
        if (!_isEndStreamingMapLoading)
            FinishMapLoading();
        // Waits for the player's model, for which OnCreateModel sets unLoadLoadingScene.
        while (!unLoadLoadingScene)
            yield return null;

        if (mSceneType == eSceneType.Zone)
        {
            // Waits for the model and the mount. Tests both in each frame, because either can change.
            while (IsModelIncomplete() || IsMounting())
                yield return null;
            // Hides the first frames with the complete model behind the loading scene.
            for (var frame = 0; frame < FramesAfterModel; frame++)
                yield return null;
            FinishEntry();
        }
        // Waits for an open message box, which would be destroyed with the loading scene.
        while (LoadingManager.IsAsking)
            yield return null;
        _isEndingUnloadLoadingScene = true;
        ResourceManager.Instance.IsHurried = false;

        for (var alpha = 1 - Clock.Delta; alpha > 0; alpha -= Clock.Delta)
        {
            SetAlpha(loadingManager, alpha);
            if (mSceneType == eSceneType.Zone && alpha < CameraFader.AlphaToClickThrough)
                LetClicksThrough(loadingManager);
            yield return null;
        }
        SetAlpha(loadingManager, 0);
        zoneLoadingImageHide = true;
        if (mSceneType == eSceneType.Zone && UIManager.IsInitialized())
            DungeonManager.Instance.OnEndLoadingUIWhenZone();

        if (mSceneType == eSceneType.Lobby)
        {
            // Discards the actions that wait for the loading scene to close, because they need a zone.
            onUnloadLoadingSceneWhenNotLobby = null;
            yield break;
        }
        if (Scenes.ByName(cstrLoadingSceneName) is { } loading && Scenes.UnloadAsync(loading) is { } unload)
            yield return unload;
        var waiting = onUnloadLoadingSceneWhenNotLobby;
        onUnloadLoadingSceneWhenNotLobby = null;
        waiting?.Invoke();
        if (mSceneType == eSceneType.Login && Scenes.Find<LoginManager>() != null)
            // Lets the player sign in.
            LoginManager.Instance.StartTest();
    }

    static bool IsModelIncomplete() => ZonePlayer.OwnCharacter is { } own && own.Model != null && !own.Model.IsComplete;

    /// <summary>Whether the player's character has a mount, but does not sit on it yet.</summary>
    static bool IsMounting()
    {
        var own = ZonePlayer.OwnCharacter;
        if (own == null || own.Model == null)
            return false;
        // Ignores a mount that cannot be loaded: rideCreateStep is then none.
        var hasMount = (own.IsFlight || own.IsRide) && own.rideCreateStep != ZoneCharacterControl.eRideCreateStep.none;
        return hasMount && own.Model.GetCurAniTrigger() != eAniTrigger.IsRide;
    }

    /// <summary>Moves the characters onto the ground of a streamed map. May show advertisements and check the offer wall.</summary>
    void FinishEntry()
    {
        var platform = PlatformManager.Instance;
        if (mPrevSceneType == eSceneType.Lobby)
            platform.CallPlacement(ThirdPartySymbols._PLACE_EnterZone); // may show an advertisement
        if (!StreamingManager.IsStreamingMap)
            return;
        if (enterZoneId == FirstFieldZoneId && showOzuBanner)
        {
            platform.ShowPlatformBanner(ThirdPartySymbols._OZU_BANNER_ID_GAMESCREEN,
                () => platform.ShowPlatformBanner(ThirdPartySymbols._OZU_BANNER_ID_GAMESCREEN_BUILDTYPE, bannerDismissCallback: null));
            platform.GetOfferwallItem_packetSend();
            showOzuBanner = false;
        }
        foreach (var character in ZoneManager.Instance.ZCCDictionary.Values)
            character.UpdateCharacterAltitudeForce();
    }

    static void SetAlpha(LoadingManager? loadingManager, float alpha)
    {
        if (loadingManager != null && loadingManager.loadingPanel != null)
            loadingManager.loadingPanel.Alpha = alpha;
    }

    /// <summary>Disables the touch area of the loading scene, but not those of its message box.</summary>
    static void LetClicksThrough(LoadingManager? loadingManager)
    {
        if (loadingManager != null && loadingManager.GetComponent<TouchArea>() is { } cover)
            cover.Enabled = false;
    }
}
