using VYRShareLib;

namespace LocalServer;

public sealed partial class GameSession
{
    /// <summary>Killer and lost items of the last death, for a player who reconnects while dead.</summary>
    internal SC_ItemDrop? LastDeath { get; set; }
}
