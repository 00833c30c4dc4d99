namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>
    /// Ids of the allied guilds, whose members the player cannot attack while <see cref="SparesGuild"/> is true. Null for monsters, and for players without a
    /// guild.
    /// </summary>
    internal HashSet<long>? AlliedGuilds { get; set; }
}
