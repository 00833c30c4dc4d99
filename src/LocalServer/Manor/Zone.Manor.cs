namespace LocalServer;

public sealed partial class Zone
{
    /// <summary>The manor battle in this zone, from its opening until all players are sent out; otherwise null.</summary>
    public ManorBattle? ManorBattle { get; internal set; }
}
