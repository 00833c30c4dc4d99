namespace VYRClient;

public partial class PlatformOzu
{
    /// <summary>Updates the options window after a game center login or logout, even if it failed.</summary>
    static void RefreshOptions()
    {
        if (UIManager.Shown<WindowOption>() is { } options)
            options.RefreshOzuUI();
    }
}
