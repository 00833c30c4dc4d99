using VYRShareLib;

namespace LocalServer;

public sealed partial class GameServer
{
    /// <summary>A player looks at a character's profile: features add what they know of that character.</summary>
    public event Action<Player, SavedCharacter, SC_CommunityCharacterInfo>? Profiling;

    internal void OnProfiling(Player viewer, SavedCharacter shown, SC_CommunityCharacterInfo reply) => Profiling?.Invoke(viewer, shown, reply);
}
