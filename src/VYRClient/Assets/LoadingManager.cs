using Engine;

namespace VYRClient;

/// <summary>Runs the loading scene.</summary>
public partial class LoadingManager : Component
{
    /// <summary>False until the first run of the program, or after a restart in place, has begun.</summary>
    public static bool initLoadingManager;

    /// <summary>All that the loading scene shows.</summary>
    public Panel? loadingPanel;

    public static bool IsShow => Scenes.Find<LoadingManager>() != null;

    /// <summary>Shows the loading scene's own restart box.</summary>
    public static bool TryShowRestartAppPopup()
    {
        if (!IsShow)
            return false;
        ShowRestartAppPopup(Localization.Get("UIConfirm")!, NetworkManager.RestartAppPopupMsg);
        return true;
    }

    public static void ShowRestartAppPopup(string title, string text)
    {
        if (IsShow)
            PopUpMessageBox.Show(title, text, PopUpMessageBox.ePopupType.Ok, (_, _) => SystemManager.RestartApp());
    }
}
