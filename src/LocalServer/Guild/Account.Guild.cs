namespace LocalServer;

public sealed partial class Account
{
    /// <summary>The day of its last gift for attending in a guild. Neither a new character nor a change of guild brings a second one.</summary>
    public DateTime GuildGiftDay { get; set; }
}
