using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The end of a change: when the new scene is ready to be seen, the loading scene fades out and goes.</summary>
public partial class SceneLoader
{
    /// <summary>The longest wait for the surroundings of the player.</summary>
    const float defaultWaitTime = 10;

    const int FramesAfterModel = 5;
    const int FirstFieldZoneId = 3;

    /// <summary>A leave waits for the end of a loading scene: the new zone could not follow on it.</summary>
    static readonly Action<eZoneChangeType> __actionSendZoneLeave = static zoneChangeType =>
    {
        if (Scenes.ByName(cstrLoadingSceneName) is null)
            ZoneUtil.SendZoneLeave(zoneChangeType);
        else
            Instance.onUnloadLoadingSceneWhenNotLobby += () => ZoneUtil.SendZoneLeave(zoneChangeType);
    };

    bool showOzuBanner = true;
    bool unLoadLoadingScene;
    bool _isEndStreamingMapLoading;
    bool _isEndingUnloadLoadingScene;
    Coroutine? _loadLoading;
    Coroutine? _unloadLoading;
    public Action? onUnloadLoadingSceneWhenNotLobby;

    /// <summary>The loading scene is on its way out.</summary>
    public static bool IsEndingUnloadLoadingScene => IsInstall && Instance._isEndingUnloadLoadingScene;

    /// <summary>The loading scene stays until the server lets the player's character appear.</summary>
    public static bool IsAwaitingSpawn => IsInstall && Instance.mSceneType == eSceneType.Zone && ZonePlayer.OwnCharacter == null && LoadingManager.IsShow;

    /// <summary>The loading scene has run all steps.</summary>
    public void LoadingSceneCompleted(LoadingManager? loadingManager)
    {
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

    /// <summary>The place where the player appears is known: what is around has to load, and the player's model.</summary>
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
        if (isOn || !isfast || _isEndStreamingMapLoading)
            return;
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
        if (!_isEndStreamingMapLoading)
            OnStreaming(isOn: false, isfast: true);
        while (!unLoadLoadingScene)
            yield return null;

        if (mSceneType == eSceneType.Zone)
        {
            // The player may be thrown off or taken away while the loading scene still waits for clothes or saddle.
            while (IsDressing() || IsGettingIntoSaddle())
                yield return null;
            for (var frame = 0; frame < FramesAfterModel; frame++)
                yield return null;
            GreetInZone();
        }
        // Its box would go with it, unanswered.
        while (LoadingManager.IsAsking)
            yield return null;
        _isEndingUnloadLoadingScene = true;
        ResourceManager.Instance.IsHurried = false;

        for (var alpha = 1 - Clock.Delta; alpha > 0; alpha -= Clock.Delta)
        {
            SetAlpha(loadingManager, alpha);
            yield return null;
        }
        SetAlpha(loadingManager, 0);
        zoneLoadingImageHide = true;
        if (mSceneType == eSceneType.Zone && UIManager.IsInitialized())
            DungeonManager.Instance.OnEndLoadingUIWhenZone();

        if (mSceneType == eSceneType.Lobby)
        {
            // The lobby has taken the place of all scenes, the loading scene among them.
            onUnloadLoadingSceneWhenNotLobby = null;
            yield break;
        }
        if (Scenes.ByName(cstrLoadingSceneName) is { } loading && Scenes.UnloadAsync(loading) is { } unload)
            yield return unload;
        var waiting = onUnloadLoadingSceneWhenNotLobby;
        onUnloadLoadingSceneWhenNotLobby = null;
        waiting?.Invoke();
        if (mSceneType == eSceneType.Login && Scenes.Find<LoginManager>() != null)
            LoginManager.Instance.StartTest();
    }

    static bool IsDressing() => ZonePlayer.OwnCharacter is { } own && own.Model != null && !own.Model.IsComplete;

    static bool IsGettingIntoSaddle()
    {
        var own = ZonePlayer.OwnCharacter;
        // A mount that cannot be had has removed itself.
        return own != null && (own.IsFlight || own.IsRide) && own.rideCreateStep != ZoneCharacterControl.eRideCreateStep.none
            && own.Model != null && own.Model.GetCurAniTrigger() != eAniTrigger.IsRide;
    }

    void GreetInZone()
    {
        var platform = PlatformManager.Instance;
        if (mPrevSceneType == eSceneType.Lobby)
            platform.CallPlacement(ThirdPartySymbols._PLACE_EnterZone);
        if (!StreamingManager.IsStreamingMap)
            return;
        if (enterZoneId == FirstFieldZoneId && showOzuBanner)
        {
            platform.ShowPlatformBanner(ThirdPartySymbols._OZU_BANNER_ID_GAMESCREEN,
                () => platform.ShowPlatformBanner(ThirdPartySymbols._OZU_BANNER_ID_GAMESCREEN_BUILDTYPE, null));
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
}
