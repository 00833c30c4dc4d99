using VYRShareLib;

namespace LocalServer;

public sealed partial class GameServer
{
    public Taxes Taxes { get; } = new();

    /// <summary>Conditions of other features that prevent a character's transfer to another server group.</summary>
    public Dictionary<eMigrationCondition, Predicate<Player>> TransferObstacles { get; } = [];
}
