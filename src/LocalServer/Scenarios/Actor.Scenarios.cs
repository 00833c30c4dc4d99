namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Ids of the scripted events whose actions the actor has performed. It performs each only once.</summary>
    internal HashSet<int> EventsDone => field ??= [];
}
