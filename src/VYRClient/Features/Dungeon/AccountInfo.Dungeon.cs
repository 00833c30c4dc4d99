namespace VYRClient;

public partial class AccountInfo
{
    /// <summary>The character's remaining time in groups of time-limited zones, as last received from the server. Some groups may be missing.</summary>
    public readonly List<UITimeLimitZone> timeLimitZoneList = [];
}
