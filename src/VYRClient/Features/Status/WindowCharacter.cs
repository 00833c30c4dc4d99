using Engine;

namespace VYRClient;

/// <summary>Hosts a bar of tabs for the views of a character. Nothing opens it.</summary>
public class WindowCharacter : UIWindow
{
    public PopupMenuTab? popupMenuTab;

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
