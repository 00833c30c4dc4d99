using VYRShareLib;

namespace LocalServer;

public static class Loot
{
    /// <summary>What a drop group gives a player this time, with his luck.</summary>
    public static List<ItemIdCountPair> Roll(Player player, int dropGroupId)
    {
        var (ai, random) = (player.Actor.Ai, player.Server.Random);
        List<DropItemGroup> drops = [];
        ServerTables.All.loaderDropItem.GetDropItems(random, dropGroupId, ai.CalcDropRate(), ref drops, ai.characterClass, false);
        return drops.ConvertAll(drop => new ItemIdCountPair(drop.itemId, random.Next(drop.amountMin, Math.Max(drop.amountMin, drop.amountMax) + 1)));
    }
}
