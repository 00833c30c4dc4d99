using System.Collections.Concurrent;
using System.Numerics;
using VYRShareLib.Pathfinding;

namespace VYRShareLib;

/// <summary>
/// Finds ways over the walkable ground of the zones. Any thread may ask: each has its own search objects for each zone, and the ground
/// itself is only read.
/// </summary>
public partial class PathFindManager : Singleton<PathFindManager>
{
    readonly FunnelModifier funnelModifier = new();
    readonly StartEndModifier startEndModifier = new();

    readonly Lock _loading = new();
    readonly ConcurrentDictionary<int, Quillmarks?> _zoneNavMeshDataDic = new();
    readonly ConcurrentDictionary<int, bool> _damagedZones = new();

    /// <summary>By zone and thread.</summary>
    readonly ConcurrentDictionary<long, ABPath> path = new(), linepath = new();

    /// <summary>The ground that another thread is loading, for whoever asks for its zone first.</summary>
    (int ZoneId, Task<Quillmarks> Ground)? _ahead;

    /// <summary>Where the ground of each zone lies as a file.</summary>
    public string dataPath { get; private set; } = "";

    public void InitDataPath(string path) => dataPath = path + "/table/pathNodeData";

    /// <summary>Begins to load the ground of a zone on another thread.</summary>
    public virtual void LoadAhead(int zoneId)
    {
        Task<Quillmarks>? ground = null;
        // Files are for this thread alone.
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

    /// <summary>Forgets all ground but what is loaded ahead, and the search objects that were made for it.</summary>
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

    /// <summary>The ground of a zone, loaded at the first question. None when the zone has no file for it, or a damaged one.</summary>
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
                navmesh = TakeAhead(zoneId) ?? CreateNewQuillMarks(zoneId);
                _zoneNavMeshDataDic[zoneId] = navmesh;
                if (navmesh == null || navmesh.nodes.Length == 0)
                    VYRLog.PathError($"Zone {zoneId} has no navmesh: its file is missing or empty");
                return navmesh;
            }
            catch (Exception error)
            {
                var isNews = _damagedZones.TryAdd(zoneId, true);
                if (isNews)
                    VYRLog.PathError($"Zone {zoneId} has no navmesh: {error.Message}");
                return null;
            }
        }
    }

    /// <summary>Takes ground that was not made from a file.</summary>
    public void AddNavMesh(Quillmarks navmesh)
    {
        lock (_loading)
        {
            _zoneNavMeshDataDic[navmesh.zoneId] = navmesh;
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

    /// <summary>The ground of a zone before it is loaded.</summary>
    Quillmarks? CreateUnloaded(int zoneId)
    {
        if (dataPath.Length == 0)
            return null;
        var navName = DataManager.Instance.loaderZoneSetting?.GetNavName(zoneId);
        return string.IsNullOrEmpty(navName) ? null : new Quillmarks { zoneId = zoneId, name = $"{dataPath}/{navName}.bytes" };
    }

    Quillmarks? TakeAhead(int zoneId)
    {
        if (_ahead is not { } ahead || ahead.ZoneId != zoneId)
            return null;
        _ahead = null;
        return ahead.Ground.GetAwaiter().GetResult();
    }

    /// <summary>Loads the ground of every zone, for servers.</summary>
    public void LoadAllNavMesh()
    {
        if (DataManager.Instance.loaderZoneSetting is not { } zones)
            return;
        Parallel.ForEach(zones.GetZoneList(), new ParallelOptions { MaxDegreeOfParallelism = 7 }, ThreadLoadNavMesh);
    }

    void ThreadLoadNavMesh(int zoneId)
    {
        try
        {
            _zoneNavMeshDataDic[zoneId] = CreateNewQuillMarks(zoneId);
        }
        catch (Exception error)
        {
            VYRLog.PathError($"Zone {zoneId} has no navmesh: {error.Message}");
        }
    }

    /// <summary>The key of this thread's search objects.</summary>
    public static long GetInstanceId(int zoneId) => (uint)zoneId | ((long)Environment.CurrentManagedThreadId << 32);

    /// <summary>This thread's search over the ground of the zone. None without ground.</summary>
    public ABPath? GetPath(int zoneId)
    {
        if (GetLoaded(zoneId) is not { } navmesh)
            return null;
        var id = GetInstanceId(zoneId);
        if (!path.TryGetValue(id, out var search))
        {
            search = CreatePath(navmesh.nodes);
            path[id] = search;
        }
        return search;
    }

    /// <summary>This thread's search over the roads of the zone.</summary>
    public ABPath? GetLinePath(int zoneId)
    {
        if (GetLoaded(zoneId) is not { } navmesh)
            return null;
        var id = GetInstanceId(zoneId);
        if (!linepath.TryGetValue(id, out var search))
        {
            search = CreatePath(navmesh.lineNodes?.Values ?? (IEnumerable<AStarNode>)[]);
            linepath[id] = search;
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

    /// <summary>The ground under a position, or else the nearest within the radius. Loads nothing.</summary>
    public bool GetNearest(int zoneId, Vector3 pos, out NNInfo result, ulong authLevel, bool walk, float radius)
    {
        if (_zoneNavMeshDataDic.TryGetValue(zoneId, out var navmesh) && navmesh != null)
            return navmesh.GetNearest(pos, out result, authLevel, walk, radius);
        result = default;
        return false;
    }

    /// <summary>Whether gates rule out any way between two regions. So does missing ground.</summary>
    public bool IsBlockedArea(int zoneId, uint areaA, uint areaB, ulong authLevel) => GetNavMesh(zoneId)?.IsBlockedRegion(areaA, areaB, authLevel) ?? true;
}
