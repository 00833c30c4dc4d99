namespace LocalServer;

public sealed partial class Zone
{
    /// <summary>The battle for the castle on this ground, while it runs.</summary>
    public SiegeBattle? Siege { get; internal set; }
}
