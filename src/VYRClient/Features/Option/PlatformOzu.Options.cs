namespace VYRClient;

public partial class PlatformOzu
{
    /// <summary>Updates the options window after the player has logged in to the game center, or logged out of it.</summary>
    static void RefreshOptions()
    {
        if (UIManager.Shown<WindowOption>() is { } options)
            options.RefreshOzuUI();
    }
}
