using VYRShareLib;

namespace LocalServer;

/// <summary>One player's reward for a kill, before the player's bonuses to experience and gold.</summary>
public sealed class KillReward(Player player)
{
    const int GoldId = 1;

    public Player Player => player;
    public long Exp { get; set; }

    /// <summary>Whether the kill gives the player quest progress but no reward. Features that add rewards must check it.</summary>
    public bool IsEventOnly { get; init; }

    /// <summary>Items, gold included.</summary>
    public List<ItemIdCountPair> Loot { get; init; } = [];

    internal void HandOut(Actor victim)
    {
        var ai = player.Actor.Ai;
        var exp = WithBonus(Exp, ai.GetStat(eStat.ExpBonusPer) + ServerTables.Constants.monsterExpIncreaseRate);
        var goldBonus = ai.GetStat(eStat.GoldBonusPer);
        var gains = Loot.ConvertAll(item => item.itemId == GoldId ? new ItemIdCountPair(GoldId, WithBonus(item.count, goldBonus)) : item);
        gains.Add(new ItemIdCountPair(ServerTables.Constants.expItemId, exp));
        Goods.Give(player, new SC_ItemObtain { obtainType = SC_ItemObtain.eObtainType.Monster, monsterzId = victim.Id }, gains);
        RareFindAnnouncer.AnnounceDrops(player, Loot);
        foreach (var item in Loot)
            victim.Zone.Show(victim, new DropItem { dropUserzId = victim.Id, ownerCharzId = player.Actor.Id, itemId = item.itemId });
    }

    static long WithBonus(long amount, int percent) => Math.Max(0, amount * (100 + percent) / 100);
}
