namespace LocalServer;

public sealed partial class Account
{
    /// <summary>Date of the last evening gift. It belongs to the account, so that another character gets no second gift.</summary>
    public DateTime OnTimeGiftDate { get; set; }
}
