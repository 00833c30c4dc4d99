namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>
    /// Ids of the allied guilds. The player cannot attack their members in a siege, nor elsewhere while <see cref="SparesGuild"/> is true. Null for monsters, and
    /// for players without a guild.
    /// </summary>
    internal HashSet<long>? AlliedGuilds { get; set; }
}
