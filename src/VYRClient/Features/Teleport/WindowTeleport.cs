using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What both windows of a teleporter have: the top bar, and the side bar that switches between them.</summary>
public abstract class WindowTeleport : UIWindow
{
    protected abstract eWorldType WorldUITab { get; }

    public virtual void SetMenuSide()
    {
        if (UIManager.Instance.ShowUI<PopupMenuSide>(PopupMenuSide.Path) is var side && side == null)
            return;
        side.SetTabCount(2);
        side.SetTab([Localization.Get("UITeleportPVE")!, Localization.Get("UITeleportPVP")!], null, tab => ChangeTab((eWorldType)tab));
        side.Show();
        side.ChangeToggle((int)WorldUITab, true, false);
    }

    public void ChangeTab(eWorldType tab)
    {
        if (tab == WorldUITab || !CardMapWorld.IsTeleportType(tab))
            return;
        Hide();
        UIManager.Instance.ShowUI(tab == eWorldType.UITeleportPVE ? UIName.WINDOW_TELEPORT_PVE : UIName.WINDOW_TELEPORT_PVP);
    }

    public override void OnEnableUI()
    {
        PopupTopbar.SetTopBar(Localization.Get("UIHUDTeleport")!, ID, false, eWebGuideType.None, true, false);
        SetMenuSide();
    }

    public override void OnDisableUI()
    {
        if (!UIManager.IsInstall)
            return;
        MapCards.CloseBars(ID);
        UIManager.Instance.RemoveStack(ID);
    }

    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
