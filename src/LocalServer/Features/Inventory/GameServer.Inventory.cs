namespace LocalServer;

public sealed partial class GameServer
{
    /// <summary>The effects of usable items, by item type.</summary>
    public ItemUses ItemUses => field ??= new ItemUses(this);
}
