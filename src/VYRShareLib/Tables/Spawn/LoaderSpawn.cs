namespace VYRShareLib;

/// <summary>The spawners of the zones. Only servers have them.</summary>
public partial class LoaderSpawn : BaseLoader
{
    public Dictionary<int, List<SpawnData>> _monsterSpawnDataDict = [];

    /// <summary>The spawners of players, by zone and spawnerId.</summary>
    public Dictionary<int, Dictionary<int, SpawnData>> _userSpawnDataDict = [];

    /// <summary>The player spawner with the smallest id, by zone and group.</summary>
    public Dictionary<int, Dictionary<short, SpawnData>> _userDefulatSpawnDataDic = [];

    public override void Read(string dataFilePath)
    {
        _monsterSpawnDataDict = [];
        _userSpawnDataDict = [];
        _userDefulatSpawnDataDic = [];
        foreach (var (zoneId, zone) in GetZoneSettingDatas_inner())
        {
            var file = $"{dataFilePath}/ZoneSpawnData/{zone.spawnerName}_spawn.csv";
            if (ReadDataFromFile(file) is not { Length: > 0 } text)
                continue;
            if (GetCsvRows<SpawnData>(file, text) is { } rows)
                AddZone(zoneId, file, rows);
            else
                AddErrorMessage("Spawn Data", file + " 비어있음"); // says that the file has no rows
        }
    }

    void AddZone(int zoneId, string file, SpawnData[] rows)
    {
        var users = new Dictionary<int, SpawnData>();
        var groups = new Dictionary<short, SpawnData>();
        foreach (var row in rows.Where(row => row.IsUserSpawner()))
        {
            if (!users.TryAdd(row.spawnerId, row))
                throw TableSourceException.InFile(file, new TableSourceException($"the spawner {row.spawnerId} stands twice"));
            // The spawner with the lowest id is the default one of its group.
            if (!groups.TryGetValue(row.spawnGroupId, out var first) || row.spawnerId < first.spawnerId)
                groups[row.spawnGroupId] = row;
        }
        _userSpawnDataDict.Add(zoneId, users);
        _userDefulatSpawnDataDic.Add(zoneId, groups);
        _monsterSpawnDataDict.Add(zoneId, [.. rows.Where(row => !row.IsUserSpawner())]);
    }

    /// <summary>Sets the centres of all spawners. Runs on servers, after all tables are read.</summary>
    public override void ConnectServer()
    {
        foreach (var (zoneId, spawners) in _monsterSpawnDataDict)
            InitSpawnData(zoneId, spawners);
        foreach (var (zoneId, spawners) in _userSpawnDataDict)
            InitSpawnData(zoneId, spawners.Values);
    }

    static void InitSpawnData(int zoneId, IEnumerable<SpawnData> spawners)
    {
        if (PathFindManager.Instance.GetNavMesh(zoneId) is not { } navmesh)
        {
            VYRLog.Error($"Zone {zoneId} has no navmesh for its spawners.");
            return;
        }
        foreach (var spawner in spawners)
            spawner.InitCenterPosition(navmesh);
    }

    public Dictionary<int, SpawnData>? GetUserSpawnData(int zoneId) => _userSpawnDataDict.GetValueOrDefault(zoneId);
    public SpawnData? GetUserSpawnDataBySpawnerId(int zoneId, int spawnerId) => GetUserSpawnData(zoneId)?.GetValueOrDefault(spawnerId);
    public List<SpawnData>? GetMonsterSpawnDataByZoneId(int zoneId) => _monsterSpawnDataDict.GetValueOrDefault(zoneId);

    /// <summary>Returns the default spawner of a group, or of the zone's first group if the zone lacks it.</summary>
    [PublicAPI]
    public SpawnData? GetUserDefaultSpawnData(int zoneId, short groupId)
    {
        var groups = _userDefulatSpawnDataDic.GetValueOrDefault(zoneId);
        if (groups != null && groups.TryGetValue(groupId, out var spawner))
            return spawner;
        // The warning says that the group has no spawner, and which group's spawner is used instead.
        var message = $"group에 spawner가 없음 zoneId:{zoneId} groupId:{groupId}";
        spawner = groups?.Values.FirstOrDefault();
        if (spawner != null)
            message += $"처음 group위치에 소환함: groupId:{spawner.spawnGroupId} spawnerId:{spawner.spawnerId}";
        VYRLog.Warn(message);
        return spawner;
    }

    static int[]? GetMonsters(SpawnData spawner) => spawner.spawnerType switch
    {
        eSpawnerType.normal => spawner.spawnTargetKey,
        eSpawnerType.spawnTable => DataManager.Instance.GetSpawnTable(spawner.spawnerId)?.monsterList,
        _ => null,
    };

    public override void Check()
    {
        CheckUserStartPoint();
        CheckSpawnTargetKey();
    }

    string FileOf(int zoneId) => $"ZoneSpawnData/{GetZoneSettingData_inner(zoneId)?.spawnerName}_spawn.csv";

    void CheckUserStartPoint()
    {
        foreach (var (zoneId, spawners) in _userSpawnDataDict)
        {
            if (spawners.Count == 0)
                AddErrorMessage(FileOf(zoneId), $"id ({zoneId})    : Has not player start point");
        }
    }

    /// <summary>Reports spawners whose monsters do not exist or see farther than they chase.</summary>
    void CheckSpawnTargetKey()
    {
        foreach (var (zoneId, spawners) in _monsterSpawnDataDict)
        {
            foreach (var spawner in spawners)
                MakeSureTargetKey(zoneId, spawner, GetMonsters(spawner) ?? []);
        }
    }

    void MakeSureTargetKey(int zoneId, SpawnData spawner, int[] characterIds)
    {
        foreach (var id in characterIds)
        {
            var place = $"zoneId: {zoneId}, name: {spawner.name}, spawnTargetKey: {id}";
            if (DataManager.Instance.GetCharacterStatData(id) is not { } character)
                AddErrorMessage(FileOf(zoneId), "Not Exist " + place);
            // The message names the rule that is broken: the trace distance must not be shorter than the sight.
            else if (!TraceDistanceLongerThanSight(character, spawner.traceDistance, out var sight))
                AddErrorMessage(FileOf(zoneId), $"Trace Distance Longer Than Sight Error {place}, traceDist: {spawner.traceDistance}, sight: {sight}");
        }
    }

    /// <summary>False if a character sees farther than it follows. It would chase a player, turn back, see him and chase him again.</summary>
    static bool TraceDistanceLongerThanSight(CharacterStatData character, short traceDistance, out int sight)
    {
        sight = 0;
        if (character.Type is not (eCharacterStatType.Monster or eCharacterStatType.Npc))
            return true;
        if (character.Ai is not { noMove: 0 } ai || ai.sight <= traceDistance)
            return true;
        sight = ai.sight;
        return false;
    }
}
