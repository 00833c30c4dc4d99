namespace VYRClient;

public partial class ZonePlayer
{
    /// <summary>Whether a trade is open. The character then ignores all keys, because players cannot trade while they fight or are far apart.</summary>
    static bool IsTrading => UIManager.IsShown<PopupTrade>();
}
