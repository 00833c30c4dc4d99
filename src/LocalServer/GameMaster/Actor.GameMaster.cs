namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Each of its blows kills, and none hurts it.</summary>
    internal bool IsInGodMode { get; set; }
}
