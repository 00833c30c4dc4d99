namespace VYRClient;

/// <summary>Covers the whole interface while a request waits for its reply.</summary>
public static class LockProgressScreen
{
    const string Path = "Common/LockProgressScreen";

    public static void ShowProgressScreen(bool showSpinLogo)
    {
        if (UIManager.IsInstall)
            UIManager.Instance.SetShown(Path, true);
    }

    public static void HideProgressScreen()
    {
        if (UIManager.IsInstall)
            UIManager.Instance.SetShown(Path, false);
    }
}
