using VYRShareLib;

namespace VYRClient;

// The windows and widgets of sieges. Only those that are shown are refreshed.
public partial class SiegeManager
{
    /// <summary>Shows the result of the last siege, until the player has confirmed it.</summary>
    Func<UIPopup>? _showResult;

    /// <summary>The siege has ended while the player was fighting elsewhere, or a journey or a fall has taken the result away.</summary>
    bool _isResultWaiting;

    static UIManager UI => UIManager.Instance;

    /// <summary>Behind a window he could neither see his foes nor strike them.</summary>
    static bool IsFightingElsewhere => LoadingManager.IsShow || DungeonUtil.CurrentZone?.IsDungeon() == true
        || ZonePlayer.IsInstall && ZonePlayer.Instance.IsBattleState && !IsInSiegeArea;

    public override void OnUpdate()
    {
        if (!_isResultWaiting || IsFightingElsewhere)
            return;
        _isResultWaiting = false;
        // It stays until it is confirmed, so whoever is busy has all the time he needs.
        UIUtil.ShowResult(float.MaxValue, IsResultDue, _ => _showResult!());
    }

    /// <summary>Whoever has gone to fight elsewhere meanwhile sees it after that.</summary>
    bool IsResultDue()
    {
        _isResultWaiting |= _showResult is not null && IsFightingElsewhere;
        return _showResult is not null && !_isResultWaiting;
    }

    /// <summary>The next character has not fought in it.</summary>
    public override void OnSceneLoad(eSceneType sceneType, int zoneID)
    {
        if (sceneType == eSceneType.Lobby)
            ForgetResult();
    }

    public void ForgetResult() => (_showResult, _isResultWaiting) = (null, false);

    public void ShowSiegManageUI() => UIManager.Open<WindowSiegeManage>();
    public void ShowSiegeInfoPopupUI() => UIManager.Open<PopupSiegeInfo>();
    public void RefreshSiegePopupUI() => UI.RefreshShown(UIName.POPUP_SIEGE_INFO);
    public void RefreshSiegeWindowUI() => UI.RefreshShown(UIName.WINDOW_SIEGE_MANAGE);

    public void CloseSiegeUI()
    {
        UI.HideShown(UIName.POPUP_SIEGE_INFO);
        UI.HideShown(UIName.WINDOW_SIEGE_MANAGE);
    }

    public void RefreshSiegeTimeUI()
    {
        UIManager.Open<WidgetHudSiege>();
        WidgetHudQuest.UpdateUI(null);
        if (UIManager.Shown<PopupSiegeInfo>() is { } popup)
            popup.RefreshTimeUI();
    }

    public void ShowSiegeResultUI(long crownOwnerGuildId, List<SiegeWarfareBattleResult>? results)
    {
        // The next zone brings the teams anew.
        var lead = new SiegeGuild();
        MySiegeMajorGuild.CopyTo(lead);
        _showResult = () =>
        {
            lead.CopyTo(MySiegeMajorGuild);
            var popup = UIManager.Open<PopupSiegeResult>()!;
            popup.InitFrom(crownOwnerGuildId, results);
            return popup;
        };
        _isResultWaiting = true;
        OnUpdate();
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
