using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The drawer with news, events and services, and which of them there are now.</summary>
public partial class WidgetHudBtn
{
    const float ServiceWidth = 72;

    /// <summary>Below this width the quests and the middle of the screen need the drawer's place.</summary>
    const float NarrowScreen = 1700;

    /// <summary>How far signs move there from where banners lie, while the drawer is folded.</summary>
    static readonly (string Key, Vector3 Way)[] BesideDrawer = [("obj_restore", new(-608, 34, 0)), ("obj_pets", new(-816, 86, 0))];

    /// <summary>As they stand, after the notices.</summary>
    static readonly string[] Services = ["btn_popup_event_web", "btn_popup_event_daily", "btn_bingo", "btn_capture", "btn_popup_Offerwall"];

    bool? _wasNarrow;
    Vector3? _firstPlace;

    /// <summary>A button that would only say that no event is running stays away until one begins.</summary>
    public void ShowRunningEvents()
    {
        var isAnyRunning = WindowEvent.HasPages;
        SetVisible("btn_webevent", isAnyRunning);
        SetVisible("btn_popup_event_web", isAnyRunning);
        SetVisible("btn_popup_event_daily", WebEventManager.instance.IsEventPeriod(eEventType.Attendance7daysEvent));
        SetVisible("btn_bingo", GameManager.Instance.bingoInfo.isBingoTime);
        CloseGaps();
    }

    void OpenDrawer(bool isOpen)
    {
        if (GameConfig.Account is { } account)
            account.clientSave.sdkExpent = isOpen;
        ShowDrawer(isOpen);
    }

    /// <summary>A narrow screen begins with a folded drawer; there it stays open only once it was opened there.</summary>
    void FoldWhereNarrow()
    {
        var isNarrow = UIRoot.VisibleSize.X < NarrowScreen;
        if (isNarrow == _wasNarrow || GameConfig.Account is not { } account)
            return;
        _wasNarrow = isNarrow;
        ShowDrawer(account.clientSave.sdkExpent && !isNarrow);
    }

    void ShowDrawer(bool isOpen)
    {
        SetVisible("obj_sdks", isOpen);
        SetVisible("btn_sdk_open", !isOpen);
        foreach (var (key, way) in BesideDrawer)
            GetUIEventObjectMust<Transform>(key).LocalPosition = isOpen || UIRoot.VisibleSize.X >= NarrowScreen ? Vector3.Zero : way;
    }

    void AdjustOfferwallButtonPosition() =>
        SetVisible("btn_popup_Offerwall", !GameConfig.IsAppstore && PlatformManager.Instance.IsOfferwallAvailable());

    /// <summary>The drawer is as wide as its buttons.</summary>
    void CloseGaps()
    {
        var place = _firstPlace ??= GetUIEventObjectMust<Transform>(Services[0]).LocalPosition;
        foreach (var key in Services)
        {
            var service = GetUIEventObjectMust<Transform>(key);
            service.LocalPosition = place;
            if (service.Object.Active)
                place.X += ServiceWidth;
        }
        var (close, plate) = (GetUIEventObjectMust<Widget>("btn_sdk_close"), GetUIEventObjectMust<Sprite>("sdk_bg"));
        close.Transform.LocalPosition = place with { X = place.X + (close.Width - ServiceWidth) / 2 };
        plate.Width = close.Transform.LocalPosition.X + close.Width / 2 - plate.Transform.LocalPosition.X;
    }

    /// <summary>The server tells of events when they begin, and until when they run.</summary>
    IEnumerator CoWatchEvents()
    {
        while (true)
        {
            ShowRunningEvents();
            yield return Waiters.Seconds(1);
        }
    }
}
