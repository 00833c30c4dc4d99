namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Whether the player was already sent out of the zone because its daily time is used up.</summary>
    internal bool IsOutOfTime { get; set; }
}
