namespace VYRClient;

public partial class ZonePlayer
{
    /// <summary>Whether a trade is open. Moving away would end it.</summary>
    static bool IsTrading => UIManager.IsShown<PopupTrade>();
}
