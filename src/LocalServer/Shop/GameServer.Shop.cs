using VYRShareLib;

namespace LocalServer;

public sealed partial class GameServer
{
    public Taxes Taxes { get; } = new();

    /// <summary>What other features hold against a character's move to another server group.</summary>
    public Dictionary<eMigrationCondition, Predicate<Player>> TransferObstacles { get; } = [];
}
