namespace VYRShareLib;

/// <summary>Finds ways over the walkable ground of the zones.</summary>
public partial class PathFindManager : Singleton<PathFindManager>
{
    /// <summary>Where the ground of each zone lies as a file.</summary>
    public string dataPath { get; private set; } = "";

    public void InitDataPath(string path) => dataPath = path + "/table/pathNodeData";

    public void ClearNavMeshData()
    {
    }

    protected override void Dispose(bool disposing) => ClearNavMeshData();
}
