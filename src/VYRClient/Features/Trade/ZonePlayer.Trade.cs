namespace VYRClient;

public partial class ZonePlayer
{
    /// <summary>A price that is typed where no field waits for it must not begin a fight, which would end the trade.</summary>
    static bool TradeTakesKeys => UIManager.Shown<PopupTrade>() is { LosesWork: true };
}
