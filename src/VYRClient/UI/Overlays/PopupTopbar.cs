namespace VYRClient;

/// <summary>The bar over full-screen windows. It belongs to the window that shows it.</summary>
public partial class PopupTopbar
{
    public static void HideTopBar() { }

    /// <summary>Hides the bar when it belongs to this interface.</summary>
    public static void HideTopBar(int ownerId) { }
}
