/*
 * Describes one spawner and turns its configured position into positions on the navmesh.
 * InitCenterPosition has to run first: it looks for the mesh point nearest to pos, stores it in
 * centerPos and records in IsInNavmesh whether it found one. GetPosition relies on both and gives
 * the centre or a random point around it. JSON leaves both out, so a row read from JSON needs the
 * call again.
 */
using System.Globalization;
using System.Numerics;

namespace VYRShareLib;

/// <summary>A point where monsters, NPCs or players spawn.</summary>
[TableRecord, CsvRecord]
public partial class SpawnData
{
    /// <summary>The largest distance of a spawner from the navmesh, in metres.</summary>
    const float SearchRadius = 5;

    [Index(0)] public virtual int overriderId { get; set; }
    [Index(1)] public virtual int id { get; set; }
    [Index(2)] public virtual int group { get; set; }
    [Index(3)] public virtual string? name { get; set; }
    [Index(4)] public virtual float spawnRadius { get; set; }
    [Index(5)] public virtual Vector3 pos { get; set; }
    [Index(6)] public virtual ePatrolType patrolType { get; set; }
    [Index(7)] public virtual short waypointID { get; set; }
    [Index(8)] public virtual short traceDistance { get; set; }
    [Index(9)] public virtual eSpawnerType spawnerType { get; set; }
    [Index(10)] public virtual bool eventSpawner { get; set; }
    [Index(11)] public virtual bool isNotSpawn { get; set; }
    /// <summary>
    /// Matches SpawnMethodTable.spawnId; the spawner's own number in log texts is id.
    /// </summary>
    [Index(12)] public virtual int spawnerId { get; set; }
    [Index(13)] public virtual bool isPlayer { get; set; } // only players spawn here
    [Index(14)] public virtual short spawnGroupId { get; set; }
    /// <summary>
    /// The index jumps from 14 to 16 here, and 28 is unused too, so a member's index cannot be
    /// counted from its place in the class.
    /// </summary>
    [Index(16)] public virtual int[]? spawnTargetKey { get; set; } // character ids
    [Index(17)] public virtual int[]? spawnPercent { get; set; }
    [Index(18)] public virtual eSpawnPositionType spawnPositionType { get; set; }
    [Index(19)] public virtual int npcDespawnTime { get; set; }
    [Index(20)] public virtual bool isNotRespawn { get; set; }
    [Index(21)] public virtual int npcSpawnTime { get; set; }
    [Index(22)] public virtual int npcRespawnTime { get; set; }
    [Index(23)] public virtual int npcRespawnTimeGap { get; set; }
    [Index(24)] public virtual short spawnDegree { get; set; }
    [Index(25)] public virtual eShowTargetMap showTargetMap { get; set; }
    [Index(26)] public virtual int[]? actorEventId { get; set; }
    [Index(27)] public virtual byte actorEventSize { get; set; }
    [Index(29)] public virtual long attachGuildId { get; set; }

    /// <summary>The spawner's position on the navmesh, set by <see cref="InitCenterPosition"/>.</summary>
    [JsonIgnore] public NNInfo centerPos;

    /// <summary>
    /// False until InitCenterPosition succeeds, so GetPosition also refuses a spawner that was
    /// never initialised.
    /// </summary>
    [JsonIgnore] bool IsInNavmesh { get; set; }

    [PublicAPI] public int GetSpawnTime() => npcSpawnTime;
    public bool IsUserSpawner() => isPlayer;

    public bool InitCenterPosition(Quillmarks navmesh)
    {
        // The centre is searched with the highest authLevel; the caller's level comes into play
        // only in the random search of GetPosition.
        IsInNavmesh = navmesh.GetNearest(pos, out centerPos, authLevel: ulong.MaxValue, walk: true, SearchRadius);
        if (!IsInNavmesh)
            VYRLog.Error($"Spawner is not place on navmesh. zoneId: {navmesh.zoneId} {this}");
        return IsInNavmesh;
    }

    /// <summary>Finds a spawn position: the centre, or a random point that is reached from it in a straight line.</summary>
    [PublicAPI]
    public bool GetPosition(Quillmarks navmesh, ulong authLevel, out NNInfo position)
    {
        // An out parameter needs a value before any return, so callers get the default position on
        // failure.
        position = default;
        if (!IsInNavmesh)
        {
            VYRLog.Error("SpawnData의 시작위치를 찾을 수 없습니다. 데이터를 확인해보세요." + this);
            return false;
        }
        // Only Center skips the search; any other value takes this branch, which can fail and
        // return false.
        if (spawnPositionType != eSpawnPositionType.Center)
            return navmesh.GetRandomPositionInRadius(centerPos, spawnRadius, out position, authLevel);
        position = centerPos;
        return true;
    }

    /// <summary>
    /// The invariant culture keeps the point as decimal separator on every machine: 12.34 is
    /// written as 12.3, never 12,3.
    /// </summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"id:{id} ({pos.X:F1}, {pos.Y:F1}, {pos.Z:F1}) {name}");
    [PublicAPI] public string GetInfos() => "id:" + name;
}
