namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Ids of the allied guilds, whose members a player cannot attack; null for other actors and without a guild.</summary>
    internal HashSet<long>? AlliedGuilds { get; set; }
}
