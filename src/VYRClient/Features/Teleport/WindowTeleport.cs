/*
 * Gives a teleporter's windows their top bar, side bar and tab switching. OnEnableUI sets up both
 * bars, and a click on a tab goes through OnTabSide to ChangeTab, which hides this window and
 * opens the other. Tab numbers are cast to and from eWorldType, so the two must agree.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base class of a teleporter's two windows. A side bar switches between them.</summary>
public abstract class WindowTeleport : UIWindow
{
    static readonly string[] Tabs = ["UITeleportPVE", "UITeleportPVP"];

    protected abstract eWorldType WorldUITab { get; }

    public virtual void SetMenuSide()
    {
        // Marks the current tab without the callback, because the window is already open.
        if (MapSideBar.Show(Tabs, OnTabSide) is { } side)
            side.ChangeToggle((int)WorldUITab, isForce: true, callback: false);
    }

    public void OnTabSide(int tab) => ChangeTab((eWorldType)tab);

    [PublicAPI]
    public void Close()
    {
        Hide();
        CardMapWorld.Close();
    }

    public void ChangeTab(eWorldType tab)
    {
        if (tab == WorldUITab || !CardMapWorld.IsTeleportType(tab))
            return;
        Hide();
        if (tab == eWorldType.UITeleportPVE)
            UIManager.Open<WindowTeleportPVE>();
        else
            UIManager.Open<WindowTeleportPVP>();
    }

    public override void OnEnableUI()
    {
        UIManager.Instance.AllHide(UIType.Popup, fromUI: null);
        PopupTopbar.SetTopBar(Localization.Get("UIHUDTeleport")!, ID, showMenuTab: false, eWebGuideType.None, flushMemory: true, deleteOwner: false);
        SetMenuSide();
    }

    public override void OnDisableUI()
    {
        // The cleanup below needs UIManager, which may be gone while the game quits.
        if (FrameLoop.IsQuitting || !UIManager.IsInstall)
            return;
        MapSideBar.ClosePopupMenuSide(ID);
        UIManager.Instance.RemoveStack(ID); // otherwise, the back key could open the window again
    }
}
