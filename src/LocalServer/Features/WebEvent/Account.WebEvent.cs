namespace LocalServer;

public sealed partial class Account
{
    /// <summary>Date of the last evening gift: one a day for each account.</summary>
    public DateTime OnTimeGiftDate { get; set; }
}
