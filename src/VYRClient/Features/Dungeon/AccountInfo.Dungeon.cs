namespace VYRClient;

public partial class AccountInfo
{
    /// <summary>Remaining time in groups of time-limited zones. Some groups can be missing.</summary>
    public readonly List<UITimeLimitZone> timeLimitZoneList = [];
}
