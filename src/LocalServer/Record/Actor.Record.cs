namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Until then, killing it is no crime: it has struck an innocent.</summary>
    internal double OutlawUntil => Player?.Character.OutlawUntil ?? 0;
}
