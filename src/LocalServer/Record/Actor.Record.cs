namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Time in seconds on the servers' clock until which killing the actor is no crime, because it has attacked an innocent player.</summary>
    internal double OutlawUntil => Player?.Character.OutlawUntil ?? 0;
}
