using VYRShareLib;

namespace LocalServer;

/// <summary>Monsters that spawn together: a dungeon stage, a tower floor or an arena wave.</summary>
/// <param name="Group">minimum player level; <see cref="For"/> returns only the highest group that the player's level allows</param>
public sealed record Wave(List<(Spawner Spawner, int CharacterId)> Monsters, InstanceSettingData.eClearType ClearType,
    int TargetId, int Delay, int Limit, int RewardGroupId, int Group = 1)
{
    /// <summary>Returns all waves of a zone. Empty if its monsters are there from the start.</summary>
    public static List<Wave> AllOf(Zone zone)
    {
        if (!zone.Row.IsTowerDungeon())
            return ServerTables.All.loaderStageTable.GetStageTable(zone.Id)?.ConvertAll(stage => Of(zone, stage)) ?? [];
        var tower = ServerTables.All.loaderTowerTable;
        return [.. Enumerable.Range(1, tower.GetMaxTowerTable()).Select(floor => Of(zone, tower.GetTowerTable((short)floor)!))];
    }

    /// <summary>Returns the waves for players of a level.</summary>
    public static List<Wave> For(Zone zone, int level)
    {
        var all = AllOf(zone);
        var group = all.Select(wave => wave.Group).Where(group => group <= level).DefaultIfEmpty().Max();
        return all.FindAll(wave => wave.Group == group);
    }

    static Wave Of(Zone zone, TowerTable floor) => new(FindMonsters(zone, floor.spawnId, spawner => ServerTables.All.GetSpawnTable(spawner.Row.spawnerId)?.monsterList),
        floor.clearType, floor.targetId, floor.startDelay, floor.timeAttack, floor.rewardGroupId);

    static Wave Of(Zone zone, StageTable stage) => new(FindMonsters(zone, stage.spawnDataId, spawner => spawner.Row.spawnTargetKey),
        stage.clearType, stage.targetId, stage.startDelay, stage.limitTime, stage.rewardGroupId, stage.stageGroup);

    static List<(Spawner, int)> FindMonsters(Zone zone, int[]? spawnerIds, Func<Spawner, IEnumerable<int>?> monstersOf) =>
        [.. from id in spawnerIds ?? [] let spawner = zone.FindSpawner(id)! from characterId in monstersOf(spawner) ?? [] select (spawner, characterId)];
}
