namespace LocalServer;

public sealed partial class Zone
{
    /// <summary>The battle for the castle in this zone. Null while there is none.</summary>
    public SiegeBattle? Siege { get; internal set; }
}
