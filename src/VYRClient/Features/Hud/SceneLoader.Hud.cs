namespace VYRClient;

// Refreshes the HUD's buttons during a change of channels, and hides the timer of matchmaking.
public partial class SceneLoader
{
    /// <summary>Ends matchmaking on the client only, and hides its timer.</summary>
    public void EndTimer()
    {
        DungeonManager.Instance.waitMatch = false;
        UIManager.Hide<WidgetHudDungeonTimer>();
    }

    static void RefreshHudButtons() => UIManager.Refresh<WidgetHudBtn>();
}
