namespace VYRClient;

public partial class ZonePlayer
{
    /// <summary>Whether a trade is open. Movement keys are then ignored, because the players must stay close together.</summary>
    static bool IsTrading => UIManager.IsShown<PopupTrade>();
}
