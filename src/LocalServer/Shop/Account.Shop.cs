using VYRShareLib;

namespace LocalServer;

public sealed partial class Account
{
    /// <summary>The products of the cash shop whose limit counts for the account.</summary>
    public Dictionary<int, Purchases> BoughtProducts { get; set; } = [];

    /// <summary>When one of its characters was last chosen.</summary>
    public DateTime LastVisit { get; set; }

    /// <summary>Whether it counts as new or as returned in the cash shop, and until when.</summary>
    public eUserAttendanceState Audience { get; set; }
    public DateTime AudienceUntil { get; set; }
}
