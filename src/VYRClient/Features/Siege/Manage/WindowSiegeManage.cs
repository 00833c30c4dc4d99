/*
 * Hosts four castle pages and a side menu that switches between them. OnInit creates the pages and
 * then initializes them; OnEnableUI enables them before it opens the menu, whose callback
 * OnTabSide stores the tab and switches the page. Refresh asks for castle data and redraws the
 * current page only if no request was sent. Clicks reach the pages through SiegeTab.PassClick.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The castles, and their owners' reward shop and taxes.</summary>
public class WindowSiegeManage : UIWindow
{
    /// <summary>
    /// The values serve as indexes into _pnlSiegeInfo, so their order must match both the pages
    /// created in OnInit and the keys in TabTexts.
    /// </summary>
    public enum SiegeManageInfoTab { SiegeInfo, RewardShop, GuildDistribution, UnionDistributon, Max }

    static readonly string[] TabTexts = ["UI_Siege_Castle_tap1_name", "UI_Siege_Castle_tap2_name", "UI_Siege_Castle_tap3_name", "UI_Siege_Castle_tap4_name"];

    SiegeManageInfoTab _tab;
    UISubPanel[] _pnlSiegeInfo = [];
    PopupMenuSide? _menuSide;

    public virtual void SetMenuTab()
    {
        _menuSide = UIManager.Open<PopupMenuSide>();
        if (_menuSide == null)
            return;
        _menuSide.SetTab([.. TabTexts.Select(key => Localization.Get(key)!)], uiNames: null, OnTabSide);
        // Starts at the first tab whenever the window is enabled, whichever tab was open before.
        _menuSide.ChangeToggle(index: 0);
    }

    public void OnTabSide(int index)
    {
        _tab = (SiegeManageInfoTab)index;
        SiegeTab.Switch(_pnlSiegeInfo, index);
    }

    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy)
            return;
        PopupTopbar.SetTopBar(Localization.Get("UI_Siege_Castle_name")!, ID, showMenuTab: false, eWebGuideType.Siege, flushMemory: false, deleteOwner: false);
        var isRequested = ZonePacketHandler.Send_CS_CASTLE_INFO(bForce: false);
        if (!isRequested)
            _pnlSiegeInfo[(int)_tab].Refresh();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AllHide(UIType.Popup, this, exceptTypes: null); // hides the popups; some return when this window closes
        // Tells all pages, not just the selected one, because a page may have to prepare: the
        // reward shop creates its purchase popup here.
        foreach (var page in _pnlSiegeInfo)
            page.OnEnableUI();
        SetMenuTab();
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        foreach (var page in _pnlSiegeInfo)
            page.OnDisableUI();
        // The menu is opened separately from this window, so it has to be hidden separately. It is
        // null if it could not be opened.
        if (UIManager.IsInstall && _menuSide != null)
            _menuSide.HideUI();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click)
            SiegeTab.PassClick(_pnlSiegeInfo, key, uiEvent);
    }

    protected override void OnInit()
    {
        _pnlSiegeInfo =
        [
            SiegeTab.CreatePage<UISiegeManage_Info>(this, "obj_siegeinfo"),
            SiegeTab.CreatePage<UISiegeManage_RewardShop>(this, "obj_rewardshop"),
            SiegeTab.CreatePage<UISiegeManage_GuildDistribution>(this, "obj_guilddistribution"),
            SiegeTab.CreatePage<UISiegeManage_UnionDistribution>(this, "obj_uniondistributon"),
        ];
        foreach (var page in _pnlSiegeInfo)
            page.InitUI(this);
    }
}
