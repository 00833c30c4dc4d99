namespace VYRClient;

public partial class AccountInfo
{
    /// <summary>Remaining time of the character in each group of time-limited zones, as last received from the server.</summary>
    public readonly List<UITimeLimitZone> timeLimitZoneList = [];
}
