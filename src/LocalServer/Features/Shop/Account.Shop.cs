using VYRShareLib;

namespace LocalServer;

public sealed partial class Account
{
    /// <summary>Purchases that the cash shop counts per account, by product id.</summary>
    public Dictionary<int, Purchases> BoughtProducts { get; set; } = [];

    /// <summary>When a character of the account was last selected or reconnected.</summary>
    public DateTime LastVisit { get; set; }

    /// <summary>How the cash shop classifies the account: new, returning or normal. Updated together with <see cref="LastVisit"/>.</summary>
    public eUserAttendanceState Audience { get; set; }

    /// <summary>End of the time in which the account counts as new or returning.</summary>
    public DateTime AudienceUntil { get; set; }
}
