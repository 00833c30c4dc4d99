namespace VYRClient;

public partial class PlatformOzu
{
    /// <summary>Updates the options window, which shows whether the account is linked.</summary>
    static void RefreshOptions()
    {
        if (UIManager.Shown<WindowOption>() is { } options)
            options.RefreshOzuUI();
    }
}
