/*
 * Compares the spawners and characters that table rows rely on with the spawn data of the zones.
 * Add gathers the references, the dungeon hunts and the character lists of SpawnMethodTable;
 * FindMistakes then takes the loaded spawn data and runs four checks on it. All tables must be
 * added first, because CharactersOf needs those lists to know who appears at a spawner without its
 * own list.
 */
using VYRShareLib;

namespace Builder.Tables;

/// <summary>Finds missing or duplicate spawners, and needed characters of which too few spawn.</summary>
sealed class SpawnerCheck
{
    /// <summary>
    /// Serves as a zone key in FindAbsent. A row whose own zone id is 0 is therefore also satisfied
    /// by a character in any zone.
    /// </summary>
    const int AnyZone = 0;

    /// <summary>References to spawners, whose ids are unique only within a zone.</summary>
    readonly List<(int Zone, int Spawner, string Place)> _usedSpawners = [];
    readonly List<(int Zone, int Character, string Place)> _neededCharacters = [];
    /// <summary>
    /// Dungeon missions to kill monsters, which FindTooFew compares with the number of monsters in
    /// the zone.
    /// </summary>
    readonly List<(InstanceQuestData Step, string Place)> _hunts = [];

    /// <summary>Character ids by spawner id, for spawners with a row in <see cref="SpawnMethodTable"/>.</summary>
    readonly Dictionary<int, int[]> _spawnTables = [];

    public void Add(TableRows table)
    {
        for (var i = 0; i < table.Rows.Length; i++)
        {
            var row = table.Rows.GetValue(i)!;
            var place = table.PlaceOf(i);
            // Both lookups run for each row, since one row can need a spawner and a character, as
            // a world's field boss does.
            foreach (var (zone, spawner) in SpawnersUsedBy(row))
                _usedSpawners.Add((zone, spawner, place));
            foreach (var (zone, character) in CharactersNeededBy(row))
                _neededCharacters.Add((zone, character, place));
            if (row is InstanceQuestData { instanceType: eInstanceQuestType.Dungeon, questType: eQuestType.Hunt } hunt)
                _hunts.Add((hunt, place));
            // A later row with the same spawner id replaces the earlier one. An empty array stands
            // in for a missing list, so CharactersOf never returns null from here.
            if (row is SpawnMethodTable method)
                _spawnTables[method.spawnId] = method.monsterList ?? [];
        }
    }

    /// <summary>Returns the spawners that a row refers to.</summary>
    static IEnumerable<(int Zone, int Spawner)> SpawnersUsedBy(object row) => row switch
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

    /// <summary>Returns the characters that a row requires players to meet, each with its zone or <see cref="AnyZone"/>.</summary>
    static IEnumerable<(int Zone, int Character)> CharactersNeededBy(object row) => row switch
    {
        QuestData { questType: eQuestType.Hunt or eQuestType.NpcInteraction } quest => [(AnyZone, quest.completeId)],
        QuestData quest => [(AnyZone, quest.dropCompleteId)],
        CollectionData { collectionType: eCollectionType.Monster } collection => All(AnyZone, collection.collectionId),
        InstanceSettingData dungeon => All(dungeon.zoneId, dungeon.targetId),
        StageTable stage => [(stage.zoneId, stage.targetId)],
        RaidTable raid => [(raid.phase1ZoneId, raid.phase1TargetId), (raid.phase2ZoneId, raid.phase2TargetId), (raid.phase3ZoneId, raid.phase3TargetId)],
        GuildRaidData raid => [(raid.raidZoneID, raid.monsterID)],
        FieldBossData boss => [(boss.spawnZoneId, boss.characterId)],
        BossStatusBoardData boss => [(boss.zoneID, boss.bossId)],
        _ => [],
    };

    /// <summary>
    /// Pairs each id with the same zone; a missing list gives no pairs.
    /// </summary>
    static IEnumerable<(int, int)> All(int zone, IEnumerable<int>? ids) => (ids ?? []).Select(id => (zone, id));

    /// <summary>
    /// The checks run only while the result is enumerated, so they see whatever has been added by
    /// then.
    /// </summary>
    public IEnumerable<string> FindMistakes(LoaderSpawn spawns) =>
        FindMissing(spawns).Concat(FindDuplicates(spawns)).Concat(FindAbsent(spawns)).Concat(FindTooFew(spawns));

    /// <summary>Finds references to missing spawners. A zone or spawner id of 0 means no reference.</summary>
    IEnumerable<string> FindMissing(LoaderSpawn spawns)
    {
        foreach (var (zone, spawner, place) in _usedSpawners.Where(use => use.Zone > 0 && use.Spawner > 0))
        {
            // Player and monster spawners are stored apart, and a reference may mean either, so it
            // is missing only if both searches fail.
            var isForPlayers = spawns.GetUserSpawnDataBySpawnerId(zone, spawner) != null;
            var isForMonsters = (spawns.GetMonsterSpawnDataByZoneId(zone) ?? []).Exists(row => row.spawnerId == spawner);
            if (!isForPlayers && !isForMonsters)
                yield return $"{place}: zone {zone} has no spawner {spawner}";
        }
    }

    /// <summary>Finds spawners that share an id within a zone.</summary>
    static IEnumerable<string> FindDuplicates(LoaderSpawn spawns)
    {
        foreach (var (zone, rows) in spawns._monsterSpawnDataDict)
        {
            // Both kinds of spawner share one range of ids within a zone: a monster spawner 5 and
            // a player spawner 5 count as duplicates. The same id in two zones is fine.
            foreach (var same in rows.Concat(spawns._userSpawnDataDict[zone].Values).GroupBy(row => row.spawnerId).Where(same => same.Count() > 1))
                yield return $"zone {zone} has the spawner {same.Key} twice: {string.Join(", ", same.Select(row => row.name))}";
        }
    }

    /// <summary>Finds needed characters that no spawner lists, or none in the required zone.</summary>
    IEnumerable<string> FindAbsent(LoaderSpawn spawns)
    {
        // Holds a pair for each zone and character, so one lookup answers both "in this zone" and,
        // with AnyZone, "anywhere".
        HashSet<(int Zone, int Character)> present = [];
        foreach (var (zone, spawners) in spawns._monsterSpawnDataDict)
        {
            foreach (var character in spawners.SelectMany(CharactersOf))
            {
                present.Add((zone, character));
                // Adds the character for AnyZone too, because some rows do not name a zone.
                present.Add((AnyZone, character));
            }
        }
        foreach (var (zone, character, place) in _neededCharacters)
        {
            // Ids of 0 and below mean that the row needs no character, and TargetCheck.Any is not
            // looked up as a character id.
            if (character > 0 && character != TargetCheck.Any && !present.Contains((zone, character)))
                yield return $"{place}: {character} appears nowhere{(zone == AnyZone ? "" : $" in zone {zone}")}";
        }
    }

    /// <summary>Finds dungeon missions that need more kills than there are monsters, if these do not respawn.</summary>
    IEnumerable<string> FindTooFew(LoaderSpawn spawns)
    {
        foreach (var (hunt, place) in _hunts)
        {
            // For these missions value1 is the zone, completeId the monster and completeValue the
            // number of kills.
            var zone = hunt.value1;
            var homes = (spawns.GetMonsterSpawnDataByZoneId(zone) ?? []).FindAll(spawner => CharactersOf(spawner).Contains(hunt.completeId));
            // Counts repeated ids in a list separately. Spawners with the characters 7, 7, 8 and
            // with 7 alone give a count of 3 for monster 7, so a mission for 4 is reported if
            // neither spawner respawns.
            var count = homes.Sum(spawner => CharactersOf(spawner).Count(character => character == hunt.completeId));
            // A single spawner with a respawn time is enough to pass, as its monsters keep coming
            // back. Without any matching spawner the count is 0 and the respawn test holds, so the
            // mission is reported if it wants at least one kill.
            if (count < hunt.completeValue && homes.TrueForAll(static spawner => spawner.npcRespawnTime == 0))
                yield return $"{place}: wants {hunt.completeValue} of {hunt.completeId}, and zone {zone} has {count} that do not come back";
        }
    }

    /// <summary>
    /// The spawner's own list comes first, and SpawnMethodTable is asked only if that is missing or
    /// empty. That lookup uses the spawner id without the zone, so spawners with the same id in
    /// different zones share one list. A spawner in neither place has no characters.
    /// </summary>
    IEnumerable<int> CharactersOf(SpawnData spawner) =>
        spawner.spawnTargetKey is { Length: > 0 } characters ? characters : _spawnTables.GetValueOrDefault(spawner.spawnerId, []);
}
