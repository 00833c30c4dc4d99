namespace LocalServer;

public sealed partial class GameServer
{
    /// <summary>What items do when they are used.</summary>
    public ItemUses ItemUses => field ??= new ItemUses(this);
}
