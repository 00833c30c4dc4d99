namespace LocalServer;

public sealed partial class Zone
{
    /// <summary>The battle for the manor in this zone, or null.</summary>
    public ManorBattle? ManorBattle { get; internal set; }
}
