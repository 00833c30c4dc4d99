namespace VYRClient;

public partial class AccountInfo
{
    /// <summary>The character's remaining time in each group of time-limited zones, as last received from the server.</summary>
    public readonly List<UITimeLimitZone> timeLimitZoneList = [];
}
