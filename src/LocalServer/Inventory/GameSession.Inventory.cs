using VYRShareLib;

namespace LocalServer;

public sealed partial class GameSession
{
    /// <summary>Who has killed the character, and what it lost. Its client hears it again when it comes back and the character still lies there.</summary>
    internal SC_ItemDrop? LastDeath { get; set; }
}
