using Engine;

namespace VYRClient;

/// <summary>Shows and hides the side bar of the windows with a map.</summary>
static class MapSideBar
{
    public static PopupMenuSide? Show(string[] tabKeys, PopupMenuSide.TabClickDelegate onTab)
    {
        if (UIManager.Open<PopupMenuSide>() is not { } side)
            return null;
        side.SetTab(Array.ConvertAll(tabKeys, key => Localization.Get(key)!), uiNames: null, onTab);
        return side;
    }

    public static void ClosePopupMenuSide(int windowId)
    {
        if (UIManager.Find<PopupMenuSide>() is { } side)
            side.HideUI();
        PopupTopbar.HideTopBar(windowId);
    }
}
