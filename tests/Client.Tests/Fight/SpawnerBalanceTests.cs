using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Checks spawners in the tables: the worth of their loot, and whether quests can be completed at them in time.</summary>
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

    [Fact]
    public void A_zone_has_as_many_objects_as_a_quest_needs()
    {
        var scarce =
            from quest in Tables.loaderQuest.GetQuestDatas()
            where quest.questType is eQuestType.GetQuestItem or eQuestType.Collection && quest.areaData is not null
            let spawned = Tables.loaderSpawn.GetMonsterSpawnDataByZoneId(quest.areaData!.zoneId)!.SelectMany(spawner => spawner.spawnTargetKey!)
                .Count(id => id == quest.dropCompleteId)
            where spawned < quest.completeValue
            select $"quest {quest.questId}: {spawned} of {quest.completeValue}";
        Assert.Empty(scarce);
    }

    [Fact]
    public void The_experience_for_the_awakening_can_be_gained_in_the_tombs_within_one_day()
    {
        const int tombs = 4, sentinel = 1034, secondsPerKill = 10;
        var expPerMinute = Tables.GetCharacterStatData(sentinel)!.Reward!.exp * 60 / secondsPerKill;
        var step = Tables.loaderQuest.GetQuestDatas().Single(static quest => quest is { questType: eQuestType.GainExp, questCategory: eQuestCategory.Event });
        Assert.InRange(step.completeValue / expPerMinute, 0, Tables.loaderZoneSetting.GetTimeLimitGroupDataByZoneID(tombs)!.timeValue);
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
