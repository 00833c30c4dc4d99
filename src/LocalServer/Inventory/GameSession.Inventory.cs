using VYRShareLib;

namespace LocalServer;

public sealed partial class GameSession
{
    /// <summary>The killer and the lost items of the character's last death. Sent again if the client reconnects while the character still lies dead.</summary>
    internal SC_ItemDrop? LastDeath { get; set; }
}
