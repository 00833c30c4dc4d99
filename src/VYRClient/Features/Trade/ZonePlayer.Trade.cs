namespace VYRClient;

public partial class ZonePlayer
{
    /// <summary>Whether a trade is open. The character then ignores all keys.</summary>
    static bool IsTrading => UIManager.IsShown<PopupTrade>();
}
