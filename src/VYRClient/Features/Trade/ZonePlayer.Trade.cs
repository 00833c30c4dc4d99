namespace VYRClient;

public partial class ZonePlayer
{
    /// <summary>Whether a trade is open, which moving away would end.</summary>
    static bool IsTrading => UIManager.IsShown<PopupTrade>();
}
