namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Whether the actor kills with every hit and takes no damage.</summary>
    internal bool IsInGodMode { get; set; }
}
