using System.Collections.Concurrent;
using System.Numerics;
using VYRShareLib.Pathfinding;

namespace VYRShareLib;

/// <summary>
/// Finds paths on the navmeshes of the zones. Any thread may use it: each has its own search objects for each zone, and a loaded navmesh is
/// only read.
/// </summary>
public partial class PathFindManager : Singleton<PathFindManager>
{
    readonly FunnelModifier funnelModifier = new();
    readonly StartEndModifier startEndModifier = new();

    readonly Lock _loading = new();
    readonly ConcurrentDictionary<int, Quillmarks?> _zoneNavMeshDataDic = new();
    readonly ConcurrentDictionary<int, bool> _damagedZones = new();

    /// <summary>Search objects by the key of <see cref="GetInstanceId"/>, for the navmesh and for the roads.</summary>
    readonly ConcurrentDictionary<long, ABPath> path = new(), linepath = new();

    /// <summary>Navmesh that another thread is loading, until <see cref="GetNavMesh"/> takes it.</summary>
    (int ZoneId, Task<Quillmarks> Ground)? _ahead;

    /// <summary>Folder of the navmesh files.</summary>
    public string dataPath { get; private set; } = "";

    public void InitDataPath(string path) => dataPath = path + "/table/pathNodeData";

    /// <summary>Starts loading the navmesh of a zone on another thread.</summary>
    public virtual void LoadAhead(int zoneId)
    {
        Task<Quillmarks>? ground = null;
        // Reads the files before the task starts: only this thread may use the file loader.
        if (CreateUnloaded(zoneId) is { } navmesh && Quillmarks.ReadFile(navmesh.name) is { } main)
        {
            var roads = Quillmarks.ReadRoadFile(navmesh.name);
            ground = Task.Run(() => Load(navmesh, main, roads));
        }
        lock (_loading)
            _ahead = ground == null ? null : (zoneId, ground);

        static Quillmarks Load(Quillmarks navmesh, Stream main, Stream? roads)
        {
            using (main)
            using (roads)
                navmesh.Load(main, roads);
            return navmesh;
        }
    }

    /// <summary>Unloads all navmeshes, with their search objects. A navmesh that <see cref="LoadAhead"/> is loading stays.</summary>
    public void ClearNavMeshData()
    {
        lock (_loading)
        {
            _zoneNavMeshDataDic.Clear();
            _damagedZones.Clear();
            path.Clear();
            linepath.Clear();
        }
    }

    protected override void Dispose(bool disposing)
    {
    }

    /// <summary>Returns the navmesh of a zone and loads it at the first request. Null if its file is missing or damaged.</summary>
    public Quillmarks? GetNavMesh(int zoneId)
    {
        if (_zoneNavMeshDataDic.TryGetValue(zoneId, out var navmesh))
            return navmesh;
        lock (_loading)
        {
            if (_zoneNavMeshDataDic.TryGetValue(zoneId, out navmesh))
                return navmesh;
            try
            {
                navmesh = TakePreloaded(zoneId) ?? CreateNewQuillMarks(zoneId);
                _zoneNavMeshDataDic[zoneId] = navmesh;
                if (navmesh == null || navmesh.nodes.Length == 0)
                    VYRLog.PathError($"Zone {zoneId} has no navmesh: its file is missing or empty");
                return navmesh;
            }
            catch (Exception error)
            {
                // The next call tries again, but a damaged file is logged only once.
                var isNews = _damagedZones.TryAdd(zoneId, true);
                if (isNews)
                    VYRLog.PathError($"Zone {zoneId} has no navmesh: {error.Message}");
                return null;
            }
        }
    }

    /// <summary>Adds a navmesh (<see cref="Quillmarks"/>) that was not loaded from a file.</summary>
    public void AddNavMesh(Quillmarks navmesh)
    {
        lock (_loading)
        {
            _zoneNavMeshDataDic[navmesh.zoneId] = navmesh;
            // Drops the search objects: they belong to the old navmesh.
            path.Clear();
            linepath.Clear();
        }
    }

    public virtual Quillmarks? CreateNewQuillMarks(int zoneId)
    {
        var navmesh = CreateUnloaded(zoneId);
        navmesh?.LoadFileAll(navmesh.name);
        return navmesh;
    }

    /// <summary>Creates the navmesh (<see cref="Quillmarks"/>) of a zone with the name of its file, which is not loaded yet. Null if the zone has none.</summary>
    Quillmarks? CreateUnloaded(int zoneId)
    {
        if (dataPath.Length == 0)
            return null;
        var navName = DataManager.Instance.loaderZoneSetting?.GetNavName(zoneId);
        return string.IsNullOrEmpty(navName) ? null : new Quillmarks { zoneId = zoneId, name = $"{dataPath}/{navName}.bytes" };
    }

    /// <summary>Waits for the navmesh (<see cref="Quillmarks"/>) that <see cref="LoadAhead"/> loads, and returns it. Null unless it is for this zone.</summary>
    Quillmarks? TakePreloaded(int zoneId)
    {
        if (_ahead is not { } ahead || ahead.ZoneId != zoneId)
            return null;
        _ahead = null;
        return ahead.Ground.GetAwaiter().GetResult();
    }

    /// <summary>Loads the navmesh of every zone, for servers.</summary>
    [PublicAPI]
    public void LoadAllNavMesh()
    {
        if (DataManager.Instance.loaderZoneSetting is not { } zones)
            return;
        Parallel.ForEach(zones.GetZoneList(), new ParallelOptions { MaxDegreeOfParallelism = 7 }, ThreadLoadNavMesh);
    }

    /// <summary>Loads the navmesh of a zone. Runs on several threads at once.</summary>
    void ThreadLoadNavMesh(int zoneId)
    {
        try
        {
            var navmesh = CreateNewQuillMarks(zoneId);
            _zoneNavMeshDataDic[zoneId] = navmesh; // needs no lock: the dictionary is concurrent
        }
        catch (Exception error)
        {
            VYRLog.PathError($"Zone {zoneId} has no navmesh: {error.Message}");
        }
    }

    /// <summary>Returns the key of this thread's search objects for a zone.</summary>
    public static long GetInstanceId(int zoneId) => (uint)zoneId | ((long)Environment.CurrentManagedThreadId << 32);

    /// <summary>Returns this thread's search object for the navmesh of a zone; null if no navmesh is loaded.</summary>
    public ABPath? GetPath(int zoneId)
    {
        if (GetLoaded(zoneId) is not { } navmesh)
            return null;
        var zoneAndThread = GetInstanceId(zoneId);
        if (!path.TryGetValue(zoneAndThread, out var search))
        {
            search = CreatePath(navmesh.nodes);
            path[zoneAndThread] = search; // needs no lock: the dictionary is concurrent
        }
        return search;
    }

    /// <summary>Returns this thread's search object for the roads of a zone; null if no navmesh is loaded.</summary>
    public ABPath? GetLinePath(int zoneId)
    {
        if (GetLoaded(zoneId) is not { } navmesh)
            return null;
        var zoneAndThread = GetInstanceId(zoneId);
        if (!linepath.TryGetValue(zoneAndThread, out var search))
        {
            search = CreatePath(navmesh.lineNodes?.Values ?? (IEnumerable<AStarNode>)[]);
            linepath[zoneAndThread] = search; // needs no lock: the dictionary is concurrent
        }
        return search;
    }

    static ABPath CreatePath(IEnumerable<AStarNode> nodes)
    {
        var search = ABPath.Construct(Vector3.Zero, Vector3.Zero);
        foreach (var node in nodes)
            search.pathHandler.InitializeNode(node);
        return search;
    }

    Quillmarks? GetLoaded(int zoneId) =>
        _zoneNavMeshDataDic.TryGetValue(zoneId, out var navmesh) && navmesh is { nodes.Length: > 0 } ? navmesh : null;

    /// <summary>Finds the node under a position, or else the nearest one within the radius. False also if the navmesh is not loaded yet.</summary>
    public bool GetNearest(int zoneId, Vector3 pos, out NNInfo result, ulong authLevel, bool walk, float radius)
    {
        if (_zoneNavMeshDataDic.TryGetValue(zoneId, out var navmesh) && navmesh != null)
            return navmesh.GetNearest(pos, out result, authLevel, walk, radius);
        result = default;
        return false;
    }

    /// <summary>Whether closed gates or missing connections separate two regions. True also if the zone has no navmesh.</summary>
    public bool IsBlockedArea(int zoneId, uint areaA, uint areaB, ulong authLevel) => GetNavMesh(zoneId)?.IsBlockedRegion(areaA, areaB, authLevel) ?? true;
}
