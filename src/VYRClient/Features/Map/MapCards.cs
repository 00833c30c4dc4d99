using Engine;

namespace VYRClient;

/// <summary>What the windows with a map share.</summary>
static class MapCards
{
    /// <summary>Makes a card and shows it in the middle of its parent, in front of it.</summary>
    public static T? Create<T>(string path, Transform parent) where T : UIBase
    {
        var card = CardGrid.Create<T>(path, parent.Object);
        if (card != null)
            card.Show();
        return card;
    }

    public static PopupMenuSide? ShowSideBar(string[] tabKeys, PopupMenuSide.TabClickDelegate onTab)
    {
        if (UIManager.Instance.ShowUI<PopupMenuSide>(PopupMenuSide.Path) is var side && side == null)
            return null;
        side.SetTabCount(tabKeys.Length);
        side.SetTab(Array.ConvertAll(tabKeys, key => Localization.Get(key)!), null, onTab);
        return side;
    }

    public static void ClosePopupMenuSide(int windowId)
    {
        if (UIManager.Instance.GetUI(PopupMenuSide.Path) is PopupMenuSide side)
            side.HideUI();
        PopupTopbar.HideTopBar(windowId);
    }
}
