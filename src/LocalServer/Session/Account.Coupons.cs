/*
 * Keeps an account's used coupons as strings.
 */
namespace LocalServer;

public sealed partial class Account
{
    /// <summary>
    /// Starts empty, and the list itself accepts duplicates.
    /// </summary>
    public List<string> UsedCoupons { get; set; } = [];
}
