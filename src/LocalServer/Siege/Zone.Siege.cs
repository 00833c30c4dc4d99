namespace LocalServer;

public sealed partial class Zone
{
    /// <summary>The battle for the castle in this zone, or null.</summary>
    public SiegeBattle? Siege { get; internal set; }
}
