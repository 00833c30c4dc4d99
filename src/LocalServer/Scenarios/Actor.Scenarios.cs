namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Ids of the scripted events that <see cref="EventActions.DoOnce"/> has run for the actor.</summary>
    internal HashSet<int> EventsDone => field ??= [];
}
