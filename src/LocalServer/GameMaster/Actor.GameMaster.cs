namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Whether each of its attacks kills, and none hurts it.</summary>
    internal bool IsInGodMode { get; set; }
}
