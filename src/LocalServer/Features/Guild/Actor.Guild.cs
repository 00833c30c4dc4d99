namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Ids of the guilds allied with the player's guild; null without a guild.</summary>
    internal HashSet<long>? AlliedGuilds { get; set; }
}
