using Engine;

namespace VYRClient;

/// <summary>Covers the whole UI, and blocks clicks, while a request waits for its reply.</summary>
public class LockProgressScreen : UILock
{
    static LockProgressScreen? lockUI;

    public static void ShowProgressScreen(bool showSpinLogo)
    {
        if (!UIManager.IsInitialized())
            return;
        if (lockUI == null)
            lockUI = UIManager.Instance.CreateUI<LockProgressScreen>();
        if (lockUI == null)
            return;
        if (!lockUI.IsShow)
        {
            lockUI.Show();
            // Fades the logo in after a delay. Otherwise, it would flicker when a reply arrives quickly.
            var fade = TweenAlpha.Begin(lockUI.GetUIEventObjectMust<Transform>("logo").Object, duration: 0.2f, alpha: 1);
            fade.From = 0;
            fade.Delay = 0.3f;
            fade.ResetToBeginning();
        }
        lockUI.SetVisible("logo", showSpinLogo);
    }

    public static void HideProgressScreen()
    {
        if (lockUI != null && lockUI.IsShow)
            lockUI.Hide();
    }
}
