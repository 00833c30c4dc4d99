using System.Numerics;

namespace VYRShareLib;

public partial class LoaderZoneSetting
{
    public Dictionary<int, ManorData> manorDataDict => _manorDataDict ?? [];

    public Dictionary<int, ZoneSettingData> GetZoneSettingData() => _zoneSettingDataDict ?? [];
    public ZoneSettingData? GetZoneSettingData(int zoneId) => _zoneSettingDataDict?.GetValueOrDefault(zoneId);
    public string? GetSceneName(int zoneId) => GetZoneSettingData(zoneId)?.sceneName;
    public string? GetNavName(int zoneId) => GetZoneSettingData(zoneId)?.navName;
    public string? GetZoneNameKey(int zoneId) => GetZoneSettingData(zoneId)?.zoneNameKey;
    [PublicAPI] public ZoneSettingData.eZoneTheme GetSceneTheme(int zoneId) => GetZoneSettingData(zoneId)?.zoneTheme ?? default;
    public bool IsPVPZone(int zoneId) => GetZoneSettingData(zoneId) is { zoneStyle: not ZoneSettingData.eZoneStyle.PVE };
    public List<int> GetZoneList() => [.. GetZoneSettingData().Keys];
    [PublicAPI] public int GetZoneGroupCount() => GetZoneSettingData().Values.DistinctBy(zone => zone.zoneGroupId).Count();
    [PublicAPI] public ZoneSettingData[] GetSoloDungeonDatas() => [.. GetZoneSettingData().Values.Where(zone => zone.IsInstanceDungeon() && zone.GetMaxMember() == 1)];
    [PublicAPI] public ZoneSettingData[] GetPartyDungeonDatas() => [.. GetZoneSettingData().Values.Where(zone => zone.IsInstanceDungeon() && zone.GetMaxMember() > 1)];

    /// <summary>Returns the last zone that a tower ticket opens.</summary>
    [PublicAPI]
    public ZoneSettingData? GetLimitTowerCurrentFloorData() =>
        GetZoneSettingData().Values.LastOrDefault(zone => zone.GetTicketType() == InstanceSettingData.eDugeonTicketType.TowerTicket);

    /// <summary>Whether the position can be saved for free teleports. Both the zone and the innermost area must allow it.</summary>
    public bool IsFreeTeleportArea(int zoneId, Vector3 position) =>
        GetZoneSettingData(zoneId) is { freeTeleport: not ZoneSettingData.eFreeTeleportSaveType.Not } zone
            && (zone.GetAreaSettingDataByPosition(position)?.freeTeleport ?? false);

    public bool IsTownArea(int zoneId, Vector3 position) =>
        GetZoneSettingData(zoneId)?.GetAreaSettingDataByPosition(position) is { areaType: (short)eZoneAreaType.Town };

    /// <summary>Returns the tickets that the character's next party dungeon of the day costs.</summary>
    public short GetTicketPrice(UserCharacterTicket own) => GetTicketConsumeCount((short)(own.dungeonEnterCount + 1));

    /// <summary>Returns the tickets for the n-th entry of a day. Entries beyond the table cost as many as its most expensive one.</summary>
    public short GetTicketConsumeCount(short enterCount) => _zoneTicketConsumeDataDict?.GetValueOrDefault(enterCount)?.ticketCount ?? _maxTicketConsume;

    public List<AreaSettingData>? GetAreaSettingData(int zoneId) => _areaSettingData?.GetValueOrDefault(zoneId);

    public AreaSettingData? GetAreaSettingData(int zoneId, int areaId)
    {
        if (GetZoneSettingData(zoneId) is not { } zone)
            return null;
        foreach (var area in zone.areaSettingData)
        {
            if (area.areaId == areaId)
                return area;
        }
        return null;
    }

    /// <summary>Returns the areas whose id has the same thousands digits as the id of the parent area.</summary>
    [PublicAPI]
    public List<AreaSettingData> GetChildAreaSettingData(int zoneId, int topParentAreaId, bool isIncludeSelf) =>
        GetAreaSettingData(zoneId)?.FindAll(area => area.areaId / 1000 == topParentAreaId / 1000 && (isIncludeSelf || area.areaId != topParentAreaId)) ?? [];

    public ManorData? GetManorDataByZoneId(int zondId) => _manorDataDict?.GetValueOrDefault(zondId);
    public ManorData? GetManorDataByManorId(int manorId) => manorDataDict.FindRow(manorId, static (manor, manorId) => manor.id == manorId);
    public IEnumerable<ManorData> GetAllManorDatas() => manorDataDict.Values;

    [PublicAPI]
    public List<ManorData> GetManorDatasHasParentsSpawnerIds(List<int> parentsSpawnerIds) =>
        [.. manorDataDict.Values.Where(manor => manor.parentsSpawnerId?.Any(parentsSpawnerIds.Contains) ?? false)];

    public TimeLimitZoneGroupData? GetTimeGroupDataByGroupId(int groupId) => _timeGroupDataDict?.GetValueOrDefault(groupId);

    /// <summary>Returns the time limit of a zone. Null unless the zone is the first one of its time group.</summary>
    public TimeLimitZoneGroupData? GetTimeGroupDataByZoneId(int enterZoneId) => GetAllTimeLimitGroupDatas().FirstOrDefault(group => group.zoneId == enterZoneId);

    [PublicAPI] public TimeLimitZoneGroupData? GetTimeGroupDataByZoneIdInUI(int enterZoneId) => GetTimeGroupDataByZoneId(enterZoneId);

    /// <summary>Returns the time limit of a zone, which can be any zone of its time group. Null if it has none.</summary>
    public TimeLimitZoneGroupData? GetTimeLimitGroupDataByZoneID(int zoneID) => AllTimeLimits.FirstOrDefault(group => group.zoneId == zoneID);

    [PublicAPI] public TimeLimitZoneGroupData? GetTimeLimitGroupDataByDungeonGroupID(int dungeonGroupID) => AllTimeLimits.FirstOrDefault(group => group.dungeonGroupId == dungeonGroupID);
    public TimeLimitZoneGroupData? GetTimeLimitDungeonGroupDataByGroupId(int dungeonGroupID) => _timeLimitDungeonGroupDict?.GetValueOrDefault(dungeonGroupID);
    public IEnumerable<TimeLimitZoneGroupData> GetAllTimeLimitGroupDatas() => _timeGroupDataDict?.Values ?? Enumerable.Empty<TimeLimitZoneGroupData>();
    public IEnumerable<TimeLimitZoneGroupData> GetAllTimeLimitDungeonGroupDatas() => _timeLimitDungeonGroupDict?.Values ?? Enumerable.Empty<TimeLimitZoneGroupData>();

    public AddEnterDungeonData? GetAddEnterDungeonData(int addEngerGroupId, int enterCount) =>
        _addEnterDungeonDataDict?.GetValueOrDefault(addEngerGroupId)?.GetValueOrDefault(enterCount);

    [PublicAPI] public bool IsAwakeningDungeon(int zoneID) => GetAwakeningDungeonData(zoneID) != null;
    public AwakeningDungeonData? GetAwakeningDungeonData(int zoneID) => _awakeningDungeonDataDict?.GetValueOrDefault(zoneID);

    IEnumerable<TimeLimitZoneGroupData> AllTimeLimits => (_timeLimitGroupDataDic ?? []).Values.SelectMany(groups => groups);
}
