/*
 * Loads the castles, their positions and their displayed siege times, three tables of one JSON
 * file that are each keyed by castle. Read fills the dictionaries; ConnectCommon then hands each
 * castle to the zone it stands in, so it must run after Read and once the zone settings can be
 * reached through DataManager. The tables are looked up separately, so a castle may have a row in
 * one and null in another.
 */
namespace VYRShareLib;

/// <summary>The castles that guilds bid and fight for.</summary>
[TableRecord]
public partial class LoaderSiegeWarFareTable : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, SiegeWarfareTable>? _siegeWarfareDict { get; set; }
    [Index(1)] public virtual Dictionary<int, SiegeLocationTable>? _siegeLocationDict { get; set; }
    [Index(2)] public virtual Dictionary<int, SiegeUIValue>? _siegeUIValueDict { get; set; }

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/SiegeWarfareTable.json";
        _siegeWarfareDict = GetDataMap(file, nameof(SiegeWarfareTable), (SiegeWarfareTable row) => row.Id);
        _siegeLocationDict = GetDataMap(file, nameof(SiegeLocationTable), (SiegeLocationTable row) => row.Id);
        _siegeUIValueDict = GetDataMap(file, nameof(SiegeUIValue), (SiegeUIValue row) => row.castleId);
    }

    /// <summary>Sets the castle of each zone.</summary>
    public override void ConnectCommon()
    {
        base.ConnectCommon();
        foreach (var castle in (_siegeWarfareDict ?? []).Values)
        {
            // A castle whose zone is unknown is only logged, and the loop goes on. It can still be
            // found by its id, but no zone refers to it.
            if (DataManager.Instance.GetZoneSettingData(castle.zoneId) is { } zone)
                zone.SetSiegeWarfareTable(castle);
            else
                VYRLog.Warn($"failed siegeWareSetting cann't find ZoneId {castle.zoneId}");
        }
    }

    public SiegeWarfareTable? GetSiegeWarfareTable(int castleId) => _siegeWarfareDict?.GetValueOrDefault(castleId);
    public SiegeLocationTable? GetSiegeLocationTable(int castleId) => _siegeLocationDict?.GetValueOrDefault(castleId);
    public SiegeUIValue? GetSiegeUIValue(int castleId) => _siegeUIValueDict?.GetValueOrDefault(castleId);
    public int CastleTotalCount() => _siegeWarfareDict?.Count ?? 0;
}
