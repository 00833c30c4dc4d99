namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Ids of the actor events that have run since the actor spawned.</summary>
    internal HashSet<int> EventsDone => field ??= [];
}
