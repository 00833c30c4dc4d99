namespace VYRClient;

public partial class ZonePlayer
{
    /// <summary>Whether a trade is open. The character then ignores all keys, because the players must stay close together.</summary>
    static bool IsTrading => UIManager.IsShown<PopupTrade>();
}
