/*
 * Keeps flights on two levels, by NPC and then by pathId, so the flights of an NPC are found
 * directly. A lookup by zone and path has to search the routes of one NPC after another.
 * GetModelData builds on that search.
 */
namespace VYRShareLib;

/// <summary>The flights that NPCs offer.</summary>
[TableRecord]
public partial class LoaderFlight : BaseLoader
{
    /// <summary>The flights by NPC, then by route.</summary>
    [Index(0)] public virtual Dictionary<int, Dictionary<int, FlightData>>? flightData { get; set; } = [];

    /// <summary>Reads the flights. Keeps the first row of each route.</summary>
    public override void Read(string dataFilePath)
    {
        foreach (var row in GetDataObjects<FlightData>(dataFilePath + "/GameData/FlightData.json", nameof(FlightData)))
        {
            if (!flightData!.TryGetValue(row.NPCId, out var routes))
            {
                routes = [];
                flightData.Add(row.NPCId, routes);
            }
            // If an NPC has two rows with pathId 3, the second is dropped, even if its zoneId
            // differs.
            routes.TryAdd(row.pathId, row);
        }
    }

    public Dictionary<int, FlightData>? GetFlightData(int npcId) => flightData?.GetValueOrDefault(npcId);

    public FlightData? GetFlightData(int zoneId, int pathId)
    {
        foreach (var routes in flightData ?? [])
        {
            // Path numbers belong to a zone's route file and can recur in another zone, so zoneId
            // has to match too.
            if (routes.Value.TryGetValue(pathId, out var row) && row.zoneId == zoneId)
                return row;
        }
        return null;
    }

    [PublicAPI]
    public bool GetModelData(int zoneId, int pathId, ref int modelId)
    {
        var row = GetFlightData(zoneId, pathId);
        // Overwrites the caller's value with 0 if there is no such flight.
        modelId = row?.modelId ?? 0;
        return row != null;
    }
}
