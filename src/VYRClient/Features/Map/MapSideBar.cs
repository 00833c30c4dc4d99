using Engine;

namespace VYRClient;

/// <summary>The side bar of the windows with a map.</summary>
static class MapSideBar
{
    public static PopupMenuSide? Show(string[] tabKeys, PopupMenuSide.TabClickDelegate onTab)
    {
        if (UIManager.Instance.ShowUI<PopupMenuSide>(UIName.POPUP_MENU_SIDE) is var side && side == null)
            return null;
        side.SetTabCount(tabKeys.Length);
        side.SetTab(Array.ConvertAll(tabKeys, key => Localization.Get(key)!), null, onTab);
        return side;
    }

    public static void ClosePopupMenuSide(int windowId)
    {
        if (UIManager.Instance.GetUI(UIName.POPUP_MENU_SIDE) is PopupMenuSide side)
            side.HideUI();
        PopupTopbar.HideTopBar(windowId);
    }
}
