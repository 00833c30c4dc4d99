using System.Diagnostics;
using System.Numerics;

namespace VYRShareLib;

/// <summary>Holds the lattices of the zones, for programs that look up areas often.</summary>
public partial class LoaderAreaLattice : BaseLoader
{
    /// <summary>The lattices by zoneId. Zones with the same file share a lattice.</summary>
    public Dictionary<int, AreaDataLattice> _areaDataLatticeDic = [];

    public override void Read(string dataFilePath)
    {
        _areaDataLatticeDic = [];
        var lattices = new Dictionary<string, AreaDataLattice>();
        foreach (var (zoneId, zone) in GetZoneSettingDatas_inner())
        {
            var path = $"{dataFilePath}/ServerAreaLatticeData/{zone.spawnerName}_area_server.byte";
            if (!DataManager.Loader.FileExists(path))
            {
                AddErrorMessage(nameof(LoaderAreaLattice), path + " is not exist.");
                continue;
            }
            if (!lattices.TryGetValue(path, out var lattice))
            {
                lattice = new AreaDataLattice();
                lattices.Add(path, lattice);
                lattice.Deserialize(path);
            }
            _areaDataLatticeDic.Add(zoneId, lattice);
        }
    }

    /// <summary>Adds the PK rules of each zone's areas to its lattice.</summary>
    public override void ConnectServer()
    {
        var watch = Stopwatch.StartNew();
        var zones = DataManager.Instance.loaderZoneSetting;
        foreach (var zoneId in zones.GetZoneList())
        {
            if (zones.GetAreaSettingData(zoneId) is not { } areas || !_areaDataLatticeDic.TryGetValue(zoneId, out var lattice))
                continue;
            List<short> Of(eAreaPKType type) => [.. areas.Where(area => area.areaPKType == (int)type).Select(area => area.areaId)];
            lattice.SetAreaPKTypeData(Of(eAreaPKType.SaftyArea), Of(eAreaPKType.FreePK), Of(eAreaPKType.Siege));
        }
        VYRLog.Info("connect larealattice: " + watch.ElapsedMilliseconds);
    }

    [PublicAPI] public int GetAreaId(short zoneId, Vector3 position) => _areaDataLatticeDic.GetValueOrDefault(zoneId)?.GetAreaId((int)position.X, (int)position.Z) ?? 0;

    [PublicAPI] public eAreaPKType GetAreaPKType(short zoneId, Vector3 position) => _areaDataLatticeDic.GetValueOrDefault(zoneId)?.GetAreaPKType(position) ?? default;

    /// <summary>Whether the position lies in the area. Searches the area's rectangles if the zone has no lattice.</summary>
    [PublicAPI]
    public bool IsInsideArea(short zoneId, short areaId, Vector3 position) => _areaDataLatticeDic.ContainsKey(zoneId)
        ? GetAreaId(zoneId, position) == areaId
        : DataManager.Instance.loaderArea.IsInsideArea(zoneId, areaId, position);
}
