namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Whether the player was already sent out because the zone's daily time is used up.</summary>
    internal bool IsOutOfTime { get; set; }
}
