namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>
    /// Whether the server has already sent the player out of this zone because the daily time is used up. A second message could take the player out of the
    /// next zone too.
    /// </summary>
    internal bool IsOutOfTime { get; set; }
}
