namespace LocalServer;

public sealed partial class Zone
{
    /// <summary>The dungeon, raid or arena that is played in this zone; null in the open world.</summary>
    public Instance? Instance { get; internal set; }
}
