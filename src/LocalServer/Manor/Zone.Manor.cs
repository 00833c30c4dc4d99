namespace LocalServer;

public sealed partial class Zone
{
    /// <summary>The battle for the manor on this ground, while its gates are open.</summary>
    public ManorBattle? ManorBattle { get; internal set; }
}
