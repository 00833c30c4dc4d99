using VYRShareLib;

namespace LocalServer;

public sealed partial class GameServer
{
    /// <summary>Raised when a player opens a character's profile. Handlers add their feature's data to the reply.</summary>
    public event Action<Player, SavedCharacter, SC_CommunityCharacterInfo>? Profiling;

    internal void OnProfiling(Player viewer, SavedCharacter shown, SC_CommunityCharacterInfo reply) => Profiling?.Invoke(viewer, shown, reply);
}
