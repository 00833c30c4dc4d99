using Engine;

namespace VYRClient;

/// <summary>Hosts the tab bar for the views of a character. Unused.</summary>
public class WindowCharacter : UIWindow
{
    public PopupMenuTab? popupMenuTab;

    [PublicAPI]
    public void ChangeMenuTab(eCharacterUITab tab)
    {
        if (popupMenuTab != null)
            popupMenuTab.ChangeToggle((int)tab);
    }

    public override void OnDisableUI()
    {
        if (!FrameLoop.IsQuitting && popupMenuTab != null)
            popupMenuTab.Hide();
    }
}
