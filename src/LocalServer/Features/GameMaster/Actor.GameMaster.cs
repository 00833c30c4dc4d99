namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Whether the actor kills with every hit, and takes no damage from attacks and skills.</summary>
    internal bool IsInGodMode { get; set; }
}
