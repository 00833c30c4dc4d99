using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Checks in the tables how much spawners earn a player.</summary>
public sealed class SpawnerBalanceTests
{
    const double Certain = 1_000_000;

    static DataManager Tables => ServerTables.All;

    /// <summary>Valuable loot that returns quickly would make players wait beside one monster instead of hunting.</summary>
    [Fact]
    public void An_elite_or_boss_with_valuable_loot_takes_long_to_respawn()
    {
        const int mostGoldPerMinuteAndLevel = 170;
        var tooValuable =
            from zoneId in Tables.loaderZoneSetting.GetZoneList()
            from spawner in Tables.loaderSpawn.GetMonsterSpawnDataByZoneId(zoneId) ?? []
            where spawner is { isNotSpawn: false, npcRespawnTime: > 0, spawnTargetKey.Length: 1 }
            let monster = Tables.GetCharacterStatData(spawner.spawnTargetKey![0])!
            where monster.Npc is { mobGrade: >= (int)eMonsterGrade.Elite }
            let goldPerMinute = LootValue(monster.GetDropGroup()) * 60 / spawner.npcRespawnTime
            where goldPerMinute > mostGoldPerMinuteAndLevel * monster.Npc!.level
            select $"{spawner.name} in zone {zoneId}: {goldPerMinute:N0} gold per minute";
        Assert.Empty(tooValuable);
    }

    /// <summary>Returns the gold that a kill is worth on average, with all items sold to merchants.</summary>
    static double LootValue(int dropGroupId)
    {
        var drops = Tables.loaderDropItem;
        return Enumerable.Range(1, DropGroup.SlotCount).Select(drops.GetDropGroup(dropGroupId)!.GetSlot)
            .Sum(slot => slot.Probability / Certain * drops.GetDropItemGroupList(slot.ItemGroupId).Sum(ValueOf));

        static double ValueOf(DropItemGroup row) => row.probability / Certain * (row.amountMin + row.amountMax) / 2 * PriceOf(row.itemId);
    }

    static long PriceOf(int itemId) => Tables.GetItemData(itemId) switch
    {
        { itemId: var id } when id == ServerTables.Constants.goldItemId => 1,
        { notSell: 0 } item => item.defaultPrice,
        _ => 0,
    };
}
