namespace VYRClient;

public partial class PlatformOzu
{
    /// <summary>Updates the options window after a request to log in to the game center, or to log out of it.</summary>
    static void RefreshOptions()
    {
        if (UIManager.Shown<WindowOption>() is { } options)
            options.RefreshOzuUI();
    }
}
