using VYRShareLib;

namespace Builder.Tables;

/// <summary>
/// Looks up the spawners that rows name, and whether whom they send players to can be met at all, and often enough. Ids of spawners count
/// within a zone only, so that <see cref="ReferenceCheck"/> cannot.
/// </summary>
sealed class SpawnerCheck
{
    readonly List<(int Zone, int Spawner, string Place)> _uses = [];
    readonly List<(int Zone, int Character, string Place)> _meetings = [];
    readonly List<(InstanceQuestData Step, string Place)> _hunts = [];
    readonly Dictionary<int, int[]> _spawnTables = [];

    public void Add(TableRows table)
    {
        for (var i = 0; i < table.Rows.Length; i++)
        {
            var row = table.Rows.GetValue(i)!;
            var place = table.PlaceOf(i);
            foreach (var (zone, spawner) in UsesOf(row))
                _uses.Add((zone, spawner, place));
            foreach (var (zone, character) in MeetingsOf(row))
                _meetings.Add((zone, character, place));
            if (row is InstanceQuestData { instanceType: eInstanceQuestType.Dungeon, questType: eQuestType.Hunt } hunt)
                _hunts.Add((hunt, place));
            if (row is SpawnMethodTable floor)
                _spawnTables[floor.spawnId] = floor.monsterList ?? [];
        }
    }

    static IEnumerable<(int Zone, int Spawner)> UsesOf(object row) => row switch
    {
        ZoneSettingData zone => [(zone.exitZoneID, zone.spawnerId)],
        AreaSettingData area => All(area.zoneId, area.spawnerIds?.Select(id => (int)id)),
        ManorData manor => All(manor.zoneId, [manor.blueTeamSpawnerId, manor.redTeamSpawnerId, manor.ownerSpawnerId]),
        SiegeWarfareTable castle => All(castle.zoneId, [castle.ownerSpawnerId, castle.commonSpawnerId, castle.neutralitySpawnerId,
            castle.guardianTowerSpawnerId, castle.guardianNpcSpawnerId, castle.doorSpawnerId, castle.crownSpawnerId]),
        TimeLimitZoneGroupData dungeon => [(dungeon.zoneId, dungeon.spawnId)],
        WorldMapData button => [(button.zoneId, button.spawnerId)],
        ZoneTeleportTable destination => [(destination.zoneId, destination.spawnerId)],
        DungeonInfo destination => [(destination.zoneId, destination.spawnId)],
        WorldBossData boss => [(boss.zoneId, boss.spawnerId)],
        FieldBossData boss => [(boss.spawnZoneId, boss.spawnerId)],
        BossStatusBoardData boss => [(boss.zoneID, boss.spawnId)],
        ColosseumData colosseum => All(colosseum.zoneId, colosseum.spawnerId),
        ParentsSpawnerTable parent => All(parent.zoneId, parent.spawnerList),
        StageTable { spawnerType: InstanceSettingData.eStageSpawnType.NormalSpawnData } stage => All(stage.zoneId, stage.spawnDataId),
        _ => [],
    };

    /// <summary>Whom players are to meet, and in which zone; 0 is anywhere.</summary>
    static IEnumerable<(int Zone, int Character)> MeetingsOf(object row) => row switch
    {
        QuestData { questType: eQuestType.Hunt or eQuestType.NpcInteraction } quest => [(0, quest.completeId)],
        QuestData quest => [(0, quest.dropCompleteId)],
        CollectionData { collectionType: eCollectionType.Monster } collection => All(0, collection.collectionId),
        InstanceSettingData dungeon => All(dungeon.zoneId, dungeon.targetId),
        StageTable stage => [(stage.zoneId, stage.targetId)],
        RaidTable raid => [(raid.phase1ZoneId, raid.phase1TargetId), (raid.phase2ZoneId, raid.phase2TargetId), (raid.phase3ZoneId, raid.phase3TargetId)],
        GuildRaidData raid => [(raid.raidZoneID, raid.monsterID)],
        FieldBossData boss => [(boss.spawnZoneId, boss.characterId)],
        BossStatusBoardData boss => [(boss.zoneID, boss.bossId)],
        _ => [],
    };

    static IEnumerable<(int, int)> All(int zone, IEnumerable<int>? spawners) => (spawners ?? []).Select(spawner => (zone, spawner));

    public IEnumerable<string> FindMistakes(LoaderSpawn spawns)
    {
        // 0 stands for none.
        foreach (var (zone, spawner, place) in _uses.Where(use => use.Zone > 0 && use.Spawner > 0))
        {
            if (spawns.GetUserSpawnDataBySpawnerId(zone, spawner) == null && !(spawns.GetMonsterSpawnDataByZoneId(zone) ?? []).Exists(row => row.spawnerId == spawner))
                yield return $"{place}: zone {zone} has no spawner {spawner}";
        }
        // Of two with one id only the first is ever found.
        foreach (var (zone, rows) in spawns._monsterSpawnDataDict)
        {
            foreach (var twins in rows.Concat(spawns._userSpawnDataDict[zone].Values).GroupBy(row => row.spawnerId).Where(twins => twins.Count() > 1))
                yield return $"zone {zone} has the spawner {twins.Key} twice: {string.Join(", ", twins.Select(row => row.name))}";
        }
        var met = spawns._monsterSpawnDataDict.SelectMany(zone => zone.Value.SelectMany(CharactersOf).SelectMany(character => new[] { (zone.Key, character), (0, character) })).ToHashSet();
        foreach (var (zone, character, place) in _meetings.Where(meeting => meeting.Character > 0 && meeting.Character != TargetCheck.Any && !met.Contains((meeting.Zone, meeting.Character))))
            yield return $"{place}: {character} appears nowhere{(zone == 0 ? "" : $" in zone {zone}")}";
        foreach (var (hunt, place) in _hunts)
        {
            var homes = (spawns.GetMonsterSpawnDataByZoneId(hunt.value1) ?? []).FindAll(spawner => CharactersOf(spawner).Contains(hunt.completeId));
            var count = homes.Sum(spawner => CharactersOf(spawner).Count(character => character == hunt.completeId));
            if (count < hunt.completeValue && homes.TrueForAll(static spawner => spawner.npcRespawnTime == 0))
                yield return $"{place}: wants {hunt.completeValue} of {hunt.completeId}, and zone {hunt.value1} has {count} that do not come back";
        }
    }

    IEnumerable<int> CharactersOf(SpawnData spawner) => spawner.spawnTargetKey is { Length: > 0 } characters ? characters : _spawnTables.GetValueOrDefault(spawner.spawnerId, []);
}
