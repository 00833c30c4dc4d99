namespace VYRClient;

public partial class AccountInfo
{
    /// <summary>The time of the character in each group of zones with a limit, as the server last told it.</summary>
    public readonly List<UITimeLimitZone> timeLimitZoneList = [];
}
