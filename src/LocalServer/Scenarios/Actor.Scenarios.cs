namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>The actor events that have happened in its life.</summary>
    internal HashSet<int> EventsDone => field ??= [];
}
