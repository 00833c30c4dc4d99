namespace LocalServer;

public sealed partial class Zone
{
    /// <summary>The dungeon, raid or arena that is played in this zone; null if there is none.</summary>
    public Instance? Instance { get; internal set; }
}
