namespace VYRClient;

public partial class ZonePlayer
{
    /// <summary>What is typed where no field waits for it must not strike or walk, which would end the trade.</summary>
    static bool TradeTakesKeys => UIManager.Shown<PopupTrade>() is { LosesWork: true };
}
