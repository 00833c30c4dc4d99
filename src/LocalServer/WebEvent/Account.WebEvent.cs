namespace LocalServer;

public sealed partial class Account
{
    /// <summary>The date of the last gift for being there in time. A new character gets no second one.</summary>
    public DateTime OnTimeGiftDate { get; set; }
}
