namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Those whom a player spares along with the own guild.</summary>
    internal HashSet<long>? AlliedGuilds { get; set; }
}
