/*
 * Creates one shared lock window on first use and reuses it while it exists; repeated show or hide
 * calls change nothing, because both check IsShow first, and nothing happens before UIManager is
 * initialized.
 */
namespace VYRClient;

/// <summary>Blocks the player's clicks while a scripted event locks the UI.</summary>
public class LockUIScreen : UILock
{
    static LockUIScreen? lockUI;

    public static bool IsUp => lockUI != null && lockUI.IsShow;

    public static void ShowUIScreen()
    {
        if (!UIManager.IsInitialized())
            return;
        if (lockUI == null)
            lockUI = UIManager.Instance.CreateUI<LockUIScreen>();
        if (lockUI != null && !lockUI.IsShow)
            lockUI.Show();
    }

    public static void HideUIScreen()
    {
        if (lockUI != null && lockUI.IsShow)
            lockUI.Hide();
    }
}
