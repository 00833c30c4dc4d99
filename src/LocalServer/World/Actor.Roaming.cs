namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Seconds that it still stands before it roams on.</summary>
    internal double Rest { get; set; }

    /// <summary>The points of its round that it goes to next and came from.</summary>
    internal (short Next, short Last) Round { get; set; } = (0, -1);

    /// <summary>The metres that a player may still go, and when they were counted.</summary>
    internal (float Metres, double At) Leeway { get; set; }
}
