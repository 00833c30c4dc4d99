namespace VYRShareLib;

/// <summary>Finds ways over the walkable ground of the zones.</summary>
public partial class PathFindManager : Singleton<PathFindManager>
{
    /// <summary>Where the ground of each zone lies as a file.</summary>
    public string dataPath { get; private set; } = "";

    public void InitDataPath(string path) => dataPath = path + "/table/pathNodeData";

    readonly Dictionary<int, Quillmarks> navMeshes = [];

    /// <summary>The ground of a zone, or none when there is none.</summary>
    public Quillmarks? GetNavMesh(int zoneId)
    {
        lock (navMeshes)
            return navMeshes.GetValueOrDefault(zoneId);
    }

    public void AddNavMesh(Quillmarks navMesh)
    {
        lock (navMeshes)
            navMeshes[navMesh.zoneId] = navMesh;
    }

    public void ClearNavMeshData()
    {
        lock (navMeshes)
            navMeshes.Clear();
    }

    protected override void Dispose(bool disposing) => ClearNavMeshData();
}
