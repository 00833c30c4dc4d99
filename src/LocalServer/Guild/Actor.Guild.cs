namespace LocalServer;

public sealed partial class Actor
{
    /// <summary>Ids of the guilds that are allied with the player's guild. Null for monsters, and for players without a guild.</summary>
    internal HashSet<long>? AlliedGuilds { get; set; }
}
