using VYRShareLib;

namespace LocalServer;

public sealed partial class Account
{
    /// <summary>Purchases of the cash shop products that are counted per account, not per character. The key is the product id.</summary>
    public Dictionary<int, Purchases> BoughtProducts { get; set; } = [];

    /// <summary>When a character of the account was last selected.</summary>
    public DateTime LastVisit { get; set; }

    /// <summary>Whether the account counts as new or returning in the cash shop, until <see cref="AudienceUntil"/>.</summary>
    public eUserAttendanceState Audience { get; set; }
    public DateTime AudienceUntil { get; set; }
}
