/*
 * Reads one waypoint CSV for each zone, named after the zone's spawnerName, and keeps the paths by
 * zone id and then by path id. Read flattens the points before it stores them, Check reports paths
 * with too few points, and GetWaypointData looks paths up. A zone without a file gets no entry:
 * the lookup returns null for it silently, but logs a warning if a known zone lacks the path.
 */
namespace VYRShareLib;

/// <summary>The patrol paths of each zone. Only servers have them.</summary>
public partial class LoaderWayPoint : BaseLoader
{
    public Dictionary<int, Dictionary<int, WaypointData>> _waypointDataDict = [];

    public override void Read(string dataFilePath)
    {
        _waypointDataDict = [];
        foreach (var (zoneId, zone) in GetZoneSettingDatas_inner())
        {
            var file = $"{dataFilePath}/ZoneSpawnData/{zone.spawnerName}_waypoint.csv";
            if (!DataManager.Loader.FileExists(file) || GetCsvRows<WaypointData>(file, ReadDataFromFile(file)!) is not { } rows)
                continue;
            // On the ground all positions have height 0.
            foreach (var points in rows.Select(row => row.points ?? []))
            {
                // Vector3 is a struct, so the height is set through the index, in the array
                // itself.
                for (var i = 0; i < points.Length; i++)
                    points[i].Y = 0;
            }
            // ToDictionary throws on a repeated key, so path ids must be unique within a file.
            _waypointDataDict.Add(zoneId, rows.ToDictionary(row => row.id));
        }
    }

    public override void Check()
    {
        foreach (var (zoneId, paths) in _waypointDataDict)
        {
            foreach (var path in paths.Values)
            {
                var place = $"zoneID: {zoneId}, waypoint: {path.name}, id:{path.id}";
                // One point is enough for oneWay, but a shuttle with count 1 would step to index
                // count - 2 = -1.
                if (path.points is not { Length: > 0 } points)
                    AddErrorMessage("Read WaypointData.json", place + " has not point");
                else if (path.type is (eWaypointType.loop or eWaypointType.shuttleLoop) && points.Length == 1)
                    AddErrorMessage("Read WaypointData.json", $"{place} is loopType. but has not enough point. count:{points.Length}");
            }
        }
    }

    public WaypointData? GetWaypointData(int zoneId, short waypointId)
    {
        if (!_waypointDataDict.TryGetValue(zoneId, out var paths))
            return null;
        if (!paths.TryGetValue(waypointId, out var path))
            VYRLog.Warn($"zone:{zoneId}, waypoint ID:{waypointId} is not exist");
        return path;
    }
}
