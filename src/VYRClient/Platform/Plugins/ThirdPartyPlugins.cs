/*
 * Passes game events on to an offer wall, a community and the attribution service behind QXAds.
 * OnStart registers the component with PlatformManager, then looks for the first two among the
 * child objects; either may be missing, and calls to it then do nothing. Placement requests
 * content, and the offer wall's events come back to static handlers, which show it or ask
 * PlatformManager for a follow-up placement. Screenshots take another path: a flag, the next
 * EachFrame, then a coroutine.
 */
using System.Collections;
using Engine;
using static VYRClient.ThirdPartySymbols;

namespace VYRClient;

/// <summary>Reports game events to the third-party services, which are components of its child objects.</summary>
public sealed class ThirdPartyPlugins : Component, IEachFrame, iVYRClientThirdParty
{
    const string SharedPicture = "GLShareImage.png";
    const int WidgetHeightPercent = 90;

    /// <summary>
    /// Keeps created placements by name, so a second call reuses the first object. Nothing is
    /// stored while the offer wall is missing, so a later call tries again.
    /// </summary>
    readonly Dictionary<string, IPlacement> _placement = [];
    IOfferwall? _tapjoy;
    ICommunity? _community;

    /// <summary>Whether a screenshot must be posted to the community.</summary>
    bool _threadFlag;

    public void SetUserId_QWSN(string qwsn)
    {
        // Skips an empty id. Otherwise a QXAds component must already have woken, because the !
        // operator checks nothing at run time.
        if (qwsn.Length > 0)
            QXAds.instance!.setUserId(qwsn);
    }

    public void SetUserId_QWA(string qwa)
    {
        if (qwa.Length > 0)
            _tapjoy?.SetUserId(qwa);
    }

    public void SetUserLevel(int level) => _tapjoy?.SetUserLevel(level);
    public void FriendTracking(int count) => _tapjoy?.SetUserFriendCount(count);
    public void SetCohortVariable(int number, string value) => _tapjoy?.SetUserCohortVariable(number, value);
    public void LevelUpPlacement(int level) => Placement(CreateLevelPlacementString(level));
    public void ShowNaverCafe() => _community?.ShowHome();
    public void ShowNaverCafeNotice() => _community?.ShowHome();
    public void ShowNaverCafeWidget(bool show) => _community?.ShowWidget(show);
    public void OnScreenShot() => _threadFlag = true;

    /// <summary>Sends an event to the offer wall only the first time. The attribution service gets certain events every time.</summary>
    public void EventTracking(string evtName)
    {
        // Despite its name, GetTapjoyFunnelCount returns a bool. It also marks the event as reported.
        var wasReported = GameConfig.GetTapjoyFunnelCount(evtName);
        if (!wasReported)
            _tapjoy?.TrackEvent(_FUNNEL_CATEGORY, evtName, value: 0);
        EventTracking_Adjust(evtName);
    }

    public void LevelUpTracking(int level)
    {
        // Sends the level first, so the offer wall has it before the event, such as 12LV for level
        // 12. Unlike EventTracking, this does not check for earlier reports, so a repeated call
        // sends again.
        SetUserLevel(level);
        _tapjoy?.TrackEvent(_FUNNEL_CATEGORY_LEVELUP, CreateLevelFunnelString(level), value: 0);
    }

    /// <summary>Shows the content of a placement, and loads it first if necessary.</summary>
    public void Placement(string placement)
    {
        if (_placement.TryGetValue(placement, out var known))
        {
            if (known.IsContentReady)
                known.ShowContent();
            else
                known.RequestContent();
        }
        else if (_tapjoy?.CreatePlacement(placement) is { } made)
        {
            made.RequestContent();
            _placement.Add(placement, made);
        }
    }

    protected override void OnStart()
    {
        Transform.SetParent(PlatformManager.Instance.Transform);
        InitializeDaxor();
    }

    void IEachFrame.EachFrame()
    {
        // Waits until OnScreenShot sets _threadFlag, to post a screenshot to the community.
        if (!_threadFlag)
            return;
        // Clears the flag before the work starts, so it runs once. Several OnScreenShot calls
        // before this frame merge into one post.
        _threadFlag = false;
        _community?.RequestProfile();
        StartCoroutine(SaveScreenShot(_community));
    }

    void InitializeDaxor()
    {
        PlatformManager.Instance.ThirdPartyHandler = this;
        AddTapjoy();
        AddNaverCafe();
    }

    /// <summary>Finds the offer wall, and subscribes to its events.</summary>
    void AddTapjoy()
    {
        _tapjoy = Object.GetInChildren<IOfferwall>();
        if (_tapjoy is null)
            return;
        _tapjoy.Connected += HandleConnectSuccess;
        _tapjoy.RequestFailed += HandlePlacementRequestFailure;
        _tapjoy.ContentReady += HandlePlacementContentReady;
        _tapjoy.ContentDismissed += HandlePlacementContentDismiss;
    }

    void AddNaverCafe()
    {
        _community = Object.GetInChildren<ICommunity>();
        _community?.SetUpWidget(recordsVideo: false, showsWhenClosed: false, startsLeft: true, WidgetHeightPercent);
    }

    static void EventTracking_Adjust(string evtName)
    {
        // An empty name means the event is not meant for this service: 03_QWSNComplete goes out as
        // 02_QWSNComplete, but 04_GameIntro stops here.
        if (TapjoyFullenToAdjust(evtName) is { Length: > 0 } name)
            QXAds.instance!.trackingEvent(name);
    }

    static void HandleConnectSuccess()
    {
        PlatformManager.Instance.EventTracking(_FUNNEL_01_AppLaunch);
        PlatformManager.Instance.CallPlacement(_PLACE_AppLaunch1);
        PlatformManager.Instance.CallPlacement(_PLACE_AppLaunch2);
    }

    static void HandlePlacementContentReady(IPlacement placement)
    {
        if (placement.IsContentAvailable)
            placement.ShowContent();
    }

    static void HandlePlacementRequestFailure(IPlacement placement, string error) => HandlePlacementContentDismiss(placement);

    static void HandlePlacementContentDismiss(IPlacement placement)
    {
        // Failed requests arrive here too, so SelectCharacter follows a login placement whether
        // its content was closed or never loaded. SelectCharacter itself does not match, which
        // ends the chain.
        if (placement.Name is _PLACE_GuestLogin or _PLACE_ChannelLogin)
            PlatformManager.Instance.CallPlacement(_PLACE_SelectCharacter);
    }

    public static IEnumerator SaveScreenShot(ICommunity? community)
    {
        FrameLoop.FrameOutput.IsScreenshotWanted = true;
        // Leaves the flag set until the coroutine resumes, so a frame can be captured before
        // SavePicture runs. Without a community the file is still written, but not posted.
        yield return null;
        FrameLoop.FrameOutput.IsScreenshotWanted = false;
        var file = Path.Combine(UserFiles.Folder, SharedPicture);
        var isSaved = FrameLoop.FrameOutput.SavePicture(file);
        if (isSaved)
            community?.PostPicture(file);
    }
}
