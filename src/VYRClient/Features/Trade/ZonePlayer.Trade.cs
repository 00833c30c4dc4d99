namespace VYRClient;

public partial class ZonePlayer
{
    /// <summary>A step away would end the trade.</summary>
    static bool IsTrading => UIManager.IsShown<PopupTrade>();
}
