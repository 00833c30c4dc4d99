/*
 * Gives access to the server's Quests, which only GameServer can assign.
 */
namespace LocalServer;

public sealed partial class GameServer
{
    public Quests Quests { get; private set; } = null!;
}
