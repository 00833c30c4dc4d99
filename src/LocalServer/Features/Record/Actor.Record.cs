namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Time until which killing the actor is no crime, in <see cref="ServerClock.Seconds"/>.</summary>
    internal double OutlawUntil => Player?.Character.OutlawUntil ?? 0;
}
