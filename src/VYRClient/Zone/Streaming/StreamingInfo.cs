using Engine;

namespace VYRClient;

/// <summary>Square cells of a large map, numbered along x first, from the smallest x and z.</summary>
public class StreamingInfo : Component
{
    public int size = 100, extents = 50;
    public int loaderObjectMaxCount = 16;
    public bool bakeMesh = true;
    public string mapName = "";
    public Bounds[] streamingBounds = [];

    /// <summary>Whether the view distances are the same at every graphics quality.</summary>
    public bool QualityDistanceLock;

    /// <summary>Metres within which each layer is loaded at the highest graphics quality.</summary>
    public float[] cullDistances = new float[(int)eStreamLOD.__MAX__];
    public int[] meshBakeCount = new int[(int)eStreamLOD.__MAX__];

    /// <summary>Paths of each layer's scenery templates, by cell index; empty for cells without scenery.</summary>
    public string[] streamingLOD1Names = [], streamingLOD2Names = [], streamingLOD3Names = [], streamingLOD4Names = [], streamingLOD5Names = [];

    public string streamAssetBundleName = "";
    public int countX, countY;

    public string[] GetLODNames(int lod) => (eStreamLOD)lod switch
    {
        eStreamLOD.Cull1 => streamingLOD1Names,
        eStreamLOD.Cull2 => streamingLOD2Names,
        eStreamLOD.Cull3 => streamingLOD3Names,
        eStreamLOD.Cull4 => streamingLOD4Names,
        _ => streamingLOD5Names,
    };

    /// <summary>For tools: copies the boxes, sizes and view distances of the cells from <paramref name="source"/>.</summary>
    /// <param name="path">is not used</param>
    [PublicAPI]
    public void SetInfo(StreamingInfo source, string path, string name, int splitX, int splitY)
    {
        size = source.size;
        extents = source.extents;
        loaderObjectMaxCount = source.loaderObjectMaxCount;
        mapName = name;
        countX = splitX;
        countY = splitY;
        streamingBounds = [.. source.streamingBounds];
        cullDistances = [.. source.cullDistances];
        meshBakeCount = [.. source.meshBakeCount];
    }
}
