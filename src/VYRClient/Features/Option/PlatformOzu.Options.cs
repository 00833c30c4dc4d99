namespace VYRClient;

public partial class PlatformOzu
{
    /// <summary>The options tell whether the account is linked.</summary>
    static void RefreshOptions()
    {
        if (UIManager.Shown<WindowOption>() is { } options)
            options.RefreshOzuUI();
    }
}
