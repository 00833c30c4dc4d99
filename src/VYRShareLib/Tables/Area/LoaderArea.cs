using System.Numerics;

namespace VYRShareLib;

/// <summary>Holds the areas of all zones. Clients also read the CSV file of each zone, which replaces the areas from the table file.</summary>
[TableRecord]
public partial class LoaderArea : BaseLoader
{
    /// <summary>The rectangles of each zone by area, the finest areas first.</summary>
    [Index(0)] public virtual Dictionary<int, List<AreaData[]>>? _areaDataDic { get; set; }

    public override void Read(string dataFilePath)
    {
        _areaDataDic = [];
        foreach (var (zoneId, zone) in GetZoneSettingDatas_inner())
        {
            var file = $"{dataFilePath}/ZoneSpawnData/{zone.spawnerName}_area.csv";
            if (ReadDataFromFile(file) is not { } text)
                continue;
            var rectangles = GetCsvRows<AreaData>(file, text.Split('\n')) ?? [];
            // The finest areas come first: they have the lowest level, and the highest ids within it.
            _areaDataDic.Add(zoneId, [.. rectangles.GroupBy(rectangle => rectangle.areaId)
                .OrderBy(area => AreaLevel.Of(area.Key)).ThenByDescending(area => area.Key).Select(area => area.ToArray())]);
        }
    }

    public bool IsInsideArea(short zoneId, short areaId, Vector3 position) => GetAreaData(zoneId, areaId) is { } area && IsInsideArea(area, position) != null;

    /// <summary>Returns the first rectangle that contains the position.</summary>
    public AreaData? IsInsideArea(AreaData[] areas, Vector3 position)
    {
        foreach (var area in areas)
        {
            if (IsInsideArea(area, position))
                return area;
        }
        return null;
    }

    /// <summary>Whether the rectangle contains the position. Its edges belong to it.</summary>
    public bool IsInsideArea(AreaData? area, Vector3 position)
    {
        if (area == null)
            return false;
        var from = area.leftBottom;
        var to = area.rightTop;
        return from.X <= position.X && position.X <= to.X && from.Z <= position.Z && position.Z <= to.Z;
    }

    [PublicAPI] public List<short>? GetAreaKeysByZone(short zoneId) => _areaDataDic?.GetValueOrDefault(zoneId)?.Where(area => area.Length > 0).Select(area => area[0].areaId).ToList();

    [PublicAPI] public string? GetAreaName(short zoneId, short areaId) => GetAreaData(zoneId, areaId)?[0].name;

    public AreaData[]? GetAreaData(short zoneId, short areaId)
    {
        if (_areaDataDic == null || !_areaDataDic.TryGetValue(zoneId, out var areas))
            return null;
        foreach (var area in areas)
        {
            if (area.Length > 0 && area[0].areaId == areaId)
                return area;
        }
        return null;
    }
}
