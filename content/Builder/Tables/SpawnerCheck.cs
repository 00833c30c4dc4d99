using VYRShareLib;

namespace Builder.Tables;

/// <summary>Looks up the spawners that rows name. Their ids count within a zone only, so that <see cref="ReferenceCheck"/> cannot.</summary>
sealed class SpawnerCheck
{
    readonly List<(int Zone, int Spawner, string Place)> _uses = [];

    public void Add(TableRows table)
    {
        for (int i = 0; i < table.Rows.Length; i++)
        {
            foreach (var (zone, spawner) in UsesOf(table.Rows.GetValue(i)!))
                _uses.Add((zone, spawner, $"{table.File} {table.Table}[{i}]"));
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

    static IEnumerable<(int, int)> All(int zone, IEnumerable<int>? spawners) => (spawners ?? []).Select(spawner => (zone, spawner));

    public IEnumerable<string> FindMistakes(LoaderSpawn spawns)
    {
        // 0 stands for none.
        foreach (var (zone, spawner, place) in _uses.Where(use => use.Zone > 0 && use.Spawner > 0))
        {
            if (spawns.GetUserSpawnDataBySpawnerId(zone, spawner) == null && !(spawns.GetMonsterSpawnDataByZoneId(zone) ?? []).Exists(row => row.spawnerId == spawner))
                yield return $"{place}: zone {zone} has no spawner {spawner}";
        }
    }
}
