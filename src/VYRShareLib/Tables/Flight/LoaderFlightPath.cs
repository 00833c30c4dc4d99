namespace VYRShareLib;

/// <summary>The flight routes of each zone, from the files beside its navmesh.</summary>
public partial class LoaderFlightPath : BaseLoader
{
    public Dictionary<int, VYRFlightPathData> zoneFlightPathData = [];

    public override void Read(string dataFilePath)
    {
        zoneFlightPathData = [];
        // The whole path of the folder is in lower case; the file has the case of navName.
        var folder = (dataFilePath + "/pathnodedata/").ToLowerInvariant();
        foreach (var (zoneId, zone) in GetZoneSettingDatas_inner())
        {
            var path = $"{folder}{zone.navName}_flightPath.bytes";
            if (!DataManager.Loader.FileExists(path) || DataManager.Loader.ToBytesFromFile(path) is not { } bytes)
                continue;
            var routes = new VYRFlightPathData { flightPaths = [] };
            if (bytes.Length > 0)
                routes.Deserialize(new MemoryStream(bytes));
            zoneFlightPathData.Add(zoneId, routes);
        }
    }

    public bool GetFlightPath(int zoneId, int pathId, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out FlightPath? flightPath)
    {
        flightPath = null;
        return zoneFlightPathData.TryGetValue(zoneId, out var routes) && routes.flightPaths.TryGetValue(pathId, out flightPath);
    }
}
