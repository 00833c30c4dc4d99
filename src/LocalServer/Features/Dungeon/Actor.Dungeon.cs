namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Whether the player was already sent out of the zone because his daily time there is used up.</summary>
    internal bool IsOutOfTime { get; set; }
}
