using VYRShareLib;

namespace LocalServer;

public sealed partial class Player
{
    /// <summary>The guilds of which he has heard while an invitation or his application waited. Each is named once, or it could flood the chat.</summary>
    internal HashSet<(GuildMember Waiting, long GuildId)> OtherGuilds { get; } = [];
}
