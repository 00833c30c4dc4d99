namespace VYRClient;

public partial class AccountInfo
{
    /// <summary>Remaining time in each group of time-limited zones that the server has sent.</summary>
    public readonly List<UITimeLimitZone> timeLimitZoneList = [];
}
