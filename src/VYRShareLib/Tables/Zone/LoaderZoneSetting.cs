using System.Text.Json;

namespace VYRShareLib;

/// <summary>The zones, with their areas, instances, time limits and manors.</summary>
[TableRecord]
public partial class LoaderZoneSetting : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, ZoneSettingData>? _zoneSettingDataDict { get; set; }
    [Index(1)] public virtual Dictionary<short, TicketConsume>? _zoneTicketConsumeDataDict { get; set; }
    [Index(2)] public virtual Dictionary<int, List<AreaSettingData>>? _areaSettingData { get; set; }
    [Index(3)] public virtual Dictionary<int, ManorData>? _manorDataDict { get; set; }
    [Index(4)] public virtual short _maxTicketConsume { get; set; }
    [Index(5)] public virtual Dictionary<int, TimeLimitZoneGroupData>? _timeGroupDataDict { get; set; } // the first zone of each group
    [Index(6)] public virtual Dictionary<int, PartyDungeonData>? _partyDungeonDataDict { get; set; }
    [Index(7)] public virtual Dictionary<int, List<TimeLimitZoneGroupData>>? _timeLimitGroupDataDic { get; set; } // all zones with a time limit, by dungeon type
    [Index(8)] public virtual Dictionary<int, AwakeningDungeonData>? _awakeningDungeonDataDict { get; set; }
    [Index(9)] public virtual List<int>? _timeLimitDungeonTypesOrdered { get; set; }
    [Index(10)] public virtual Dictionary<int, Dictionary<int, AddEnterDungeonData>>? _addEnterDungeonDataDict { get; set; }

    /// <summary>The row that represents each dungeon group in lists.</summary>
    Dictionary<int, TimeLimitZoneGroupData>? _timeLimitDungeonGroupDict;

    public override byte LoaderPriority => 11;

    /// <summary>Does nothing. <see cref="ReadManualy"/> reads the zones before all other tables, which look them up.</summary>
    public override void Read(string dataFilePath)
    {
    }

    /// <summary>Reads the zones. Runs before <see cref="Read"/> of all other loaders, which look them up.</summary>
    public void ReadManualy(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/ZoneSettingData.json";
        _zoneSettingDataDict = GetDataObjects<ZoneSettingData>(file, nameof(ZoneSettingData)).Where(zone => zone.use).ToDictionary(zone => zone.zoneId);
        _zoneTicketConsumeDataDict = GetDataMap(file, nameof(TicketConsume), (TicketConsume row) => row.enterCount);
        _maxTicketConsume = _zoneTicketConsumeDataDict.Values.Select(row => row.ticketCount).DefaultIfEmpty().Max();
        foreach (var instance in GetDataObjects<InstanceSettingData>(file, nameof(InstanceSettingData)))
            GetZoneSettingData(instance.zoneId)?.SetInstanceSettingData(instance);
        _areaSettingData = GetDataGroups(file, nameof(AreaSettingData), (AreaSettingData area) => (int)area.zoneId);
        ReadTimeLimits(file);
        ReadAddedEntries(file);
        _partyDungeonDataDict = FirstOfEach(GetDataObjects<PartyDungeonData>(file, nameof(PartyDungeonData)), row => row.id);
        _awakeningDungeonDataDict = FirstOfEach(GetDataObjects<AwakeningDungeonData>(file, nameof(AwakeningDungeonData), optional: true), row => row.zoneID);
        ReadManors(dataFilePath + "/GameData/ManorData.json");
        _timeLimitDungeonTypesOrdered = ReadDungeonTypeOrder(file);
    }

    void ReadTimeLimits(string file)
    {
        var groups = GetDataObjects<TimeLimitZoneGroupData>(file, "TimeLimitGroupData");
        _timeLimitGroupDataDic = groups.GroupBy(group => group.dungeonType).ToDictionary(type => type.Key, type => type.ToList());
        _timeGroupDataDict = FirstOfEach(groups, group => group.timeGroupId);
        foreach (var group in groups)
            GetZoneSettingData(group.zoneId)?.SetTimeLimitGroupData(group);
    }

    void ReadAddedEntries(string file)
    {
        _addEnterDungeonDataDict = [];
        foreach (var row in GetDataObjects<AddEnterDungeonData>(file, "AddEnterDungeon"))
        {
            if (!_addEnterDungeonDataDict.TryGetValue(row.addEnterGroupId, out var prices))
            {
                prices = [];
                _addEnterDungeonDataDict.Add(row.addEnterGroupId, prices);
            }
            // Names the row, which the exception of Add below does not.
            if (prices.ContainsKey(row.enterCount))
                VYRLog.Warn($"duplicate AddEnterDungeonData addEnterGroupId : {row.addEnterGroupId}, enterCount : {row.enterCount}");
            prices.Add(row.enterCount, row); // throws for a duplicate
        }
    }

    void ReadManors(string file)
    {
        var manors = GetDataObjects<ManorData>(file, nameof(ManorData));
        _manorDataDict = FirstOfEach(manors, manor => manor.zoneId);
        foreach (var manor in manors)
            GetZoneSettingData(manor.zoneId)?.SetManorData(manor);
    }

    /// <summary>Returns the order of the dungeon types. The file holds it as a string with a JSON list.</summary>
    List<int> ReadDungeonTypeOrder(string file)
    {
        using var document = TableJson.Parse(ReadDataFromFile(file)!);
        if (!document.RootElement.TryGetProperty("TimeLimitDungeonData", out var table) || !table.TryGetProperty("dungeonTypeOrder", out var text))
            return [];
        using var order = TableJson.Parse(text.GetString()!);
        return order.RootElement.ValueKind == JsonValueKind.Array ? [.. order.RootElement.EnumerateArray().Select(type => type.GetInt32())] : [];
    }

    static Dictionary<int, T> FirstOfEach<T>(T[] rows, Func<T, int> getKey)
    {
        var result = new Dictionary<int, T>(rows.Length);
        foreach (var row in rows)
            result.TryAdd(getKey(row), row);
        return result;
    }

    public override void ConnectCommon()
    {
        // Without areas, the dungeon groups are not filled either.
        if (DataManager.Instance.loaderArea == null)
            return;
        foreach (var (zoneId, areas) in _areaSettingData ?? [])
        {
            if (GetZoneSettingData(zoneId) is { } zone)
                zone.areaSettingData = ConnectCommon_ChangeAreaSettingPriority(areas);
        }
        _timeLimitDungeonGroupDict = [];
        foreach (var zone in GetZoneSettingData().Values)
        {
            // The row with the group's id as uiKey stands for its dungeon group.
            if (zone.GetTimeGroupData() is { } group && group.dungeonGroupId == group.uiKey)
                _timeLimitDungeonGroupDict.TryAdd(group.dungeonGroupId, group);
        }
    }

    /// <summary>Returns the areas, the most specific ones first. Leaves out ids below 1000, which are no areas of the zone, and removes them from the given list too.</summary>
    public List<AreaSettingData> ConnectCommon_ChangeAreaSettingPriority(List<AreaSettingData>? listAreaSettings)
    {
        if (listAreaSettings == null || DataManager.Instance.loaderArea == null)
            return [];
        listAreaSettings.Sort((a, b) => b.areaId.CompareTo(a.areaId));
        listAreaSettings.RemoveAll(area => area.areaId < 1000);
        // Level 1 is the most specific. OrderBy keeps the order by id within a level.
        return [.. listAreaSettings.OrderBy(area => AreaLevel.Of(area.areaId))];
    }

    /// <summary>Sets the spawners of every area. Runs on servers, after all tables are read.</summary>
    public override void ConnectServer()
    {
        if (DataManager.Instance.loaderSpawn is not { } spawns)
            return;
        foreach (var (zoneId, areas) in _areaSettingData ?? [])
        {
            if (spawns.GetUserSpawnData(zoneId) is not { } spawners)
                continue;
            foreach (var area in areas)
            {
                area.linkedSpawners = [];
                foreach (var id in area.spawnerIds ?? [])
                {
                    // The warning says that the spawner does not exist.
                    if (spawners.TryGetValue(id, out var spawner))
                        area.linkedSpawners.Add(spawner);
                    else
                        VYRLog.Warn($"areaSettings에 설정된 spawnData가 없습니다. zoneId:{zoneId} spawnerId:{id}");
                }
            }
        }
    }

    /// <summary>Reports missing costs of additional time in dungeons: each purchase up to the last one needs a row.</summary>
    public override void Check()
    {
        foreach (var (groupId, prices) in _addEnterDungeonDataDict ?? [])
        {
            var last = prices.Keys.DefaultIfEmpty().Max();
            for (var count = 1; count <= last; count++)
            {
                if (!prices.ContainsKey(count))
                    AddErrorMessage("ZoneSettingData.json", $"No Exist data addEnterGroupId : {groupId}, enterCount : {count})");
            }
        }
    }
}
