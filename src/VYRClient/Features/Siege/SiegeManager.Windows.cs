using VYRShareLib;

namespace VYRClient;

// Opens, refreshes and closes the windows and widgets of sieges.
public partial class SiegeManager
{
    static UIManager UI => UIManager.Instance;

    public void ShowSiegManageUI() => UIManager.Open<WindowSiegeManage>();
    public void ShowSiegeInfoPopupUI() => UIManager.Open<PopupSiegeInfo>();
    public void RefreshSiegePopupUI() => UIManager.RefreshShown<PopupSiegeInfo>();
    public void RefreshSiegeWindowUI() => UIManager.RefreshShown<WindowSiegeManage>();

    public void CloseSiegeUI()
    {
        UIManager.HideShown<PopupSiegeInfo>();
        UIManager.HideShown<WindowSiegeManage>();
    }

    public void RefreshSiegeTimeUI()
    {
        UIManager.Open<WidgetHudSiege>();
        if (UIManager.Shown<PopupSiegeInfo>() is { } popup)
            popup.RefreshTimeUI();
    }

    /// <summary>Shows the result after any loading or tutorial, unless the player has left the zone by then.</summary>
    public static void ShowSiegeResultUI(long crownOwnerGuildId, List<SiegeWarfareBattleResult>? results) =>
        UIUtil.ShowResult(seconds: float.MaxValue, _ => UIManager.Open<PopupSiegeResult>()!.InitFrom(crownOwnerGuildId, results));

    /// <summary>Shows the guide button only in the siege area. During a battle, does the same for the crown gauge.</summary>
    public void SetShowSiegeWidgetUI()
    {
        if (!ZonePlayer.IsInstall)
            return;
        ShowInSiegeAreaOnly(UIName.WIDGET_SIEGE_GUIDE);
        if (TimeInfo.IsBattleTime)
            ShowInSiegeAreaOnly(UIName.WIDGET_HUD_SIEGE_CROWN);
    }

    /// <summary>Shows or hides the siege's crown on the open map.</summary>
    public void RefreshMapIconShow(bool isShown)
    {
        if (WindowMap.OpenMap is not { } map)
            return;
        map.showSiegeCrown = isShown;
        map.ReDrawIcons();
    }

    static void ShowInSiegeAreaOnly(string path)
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
