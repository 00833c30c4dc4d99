using VYRShareLib;

namespace VYRClient;

// The windows and widgets of sieges. Only those that are shown are refreshed.
public partial class SiegeManager
{
    static UIManager UI => UIManager.Instance;

    public void ShowSiegManageUI() => UIManager.Open<WindowSiegeManage>();
    public void ShowSiegeInfoPopupUI() => UIManager.Open<PopupSiegeInfo>();
    public void RefreshSiegePopupUI() => RefreshShown(UIName.POPUP_SIEGE_INFO);
    public void RefreshSiegeWindowUI() => RefreshShown(UIName.WINDOW_SIEGE_MANAGE);

    public void CloseSiegeUI()
    {
        HideShown(UIName.POPUP_SIEGE_INFO);
        HideShown(UIName.WINDOW_SIEGE_MANAGE);
    }

    public void RefreshSiegeTimeUI()
    {
        UIManager.Open<WidgetHudSiege>();
        if (UIManager.Shown<PopupSiegeInfo>() is { } popup)
            popup.RefreshTimeUI();
    }

    public void ShowSiegeResultUI(long crownOwnerGuildId, List<SiegeWarfareBattleResult>? results)
    {
        if (UIManager.Open<PopupSiegeResult>() is { } popup)
            popup.InitFrom(crownOwnerGuildId, results);
    }

    /// <summary>Guide and crown gauge belong to the siege area.</summary>
    public void SetShowSiegeWidgetUI()
    {
        if (!ZonePlayer.IsInstall)
            return;
        FollowArea(UIName.WIDGET_SIEGE_GUIDE);
        if (TimeInfo.IsBattleTime)
            FollowArea(UIName.WIDGET_HUD_SIEGE_CROWN);
    }

    public void RefreshMapIconShow(bool isShown)
    {
        if (WindowMap.OpenMap is not { } map)
            return;
        map.showSiegeCrown = isShown;
        map.ReDrawIcons();
    }

    public static void RefreshShown(string path)
    {
        if (UI.IsShow(path))
            UI.RefreshUI(path);
    }

    /// <summary>False when it was not shown.</summary>
    public static bool HideShown(string path)
    {
        if (!UI.IsShow(path))
            return false;
        UI.HideUI(path);
        return true;
    }

    static void FollowArea(string path)
    {
        var widget = UI.GetUI(path);
        if (widget == null || widget.IsShow == IsInSiegeArea)
            return;
        if (widget.IsShow)
            widget.Hide();
        else
            widget.Show();
    }
}
