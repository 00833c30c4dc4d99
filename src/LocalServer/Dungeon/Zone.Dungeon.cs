namespace LocalServer;

public sealed partial class Zone
{
    /// <summary>What is played in this copy; none in the open world.</summary>
    public Instance? Instance { get; internal set; }
}
