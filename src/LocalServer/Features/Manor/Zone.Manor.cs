namespace LocalServer;

public sealed partial class Zone
{
    /// <summary>The manor battle in this zone, until its event ends; otherwise null.</summary>
    public ManorBattle? ManorBattle { get; internal set; }
}
