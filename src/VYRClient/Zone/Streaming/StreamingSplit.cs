using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Divides an open scene into streaming cells. Only for tools: the game ignores this component.</summary>
public class StreamingSplit : StreamingInfo
{
    public int sizeY = 100;
    /// <summary>The objects of each cell: of all layers together, and of each layer.</summary>
    public List<SceneObject>[]? objectMap, StreamingObjectsCull1, StreamingObjectsCull2, StreamingObjectsCull3, StreamingObjectsCull4, StreamingObjectsCull5;
    /// <summary>Parent of the map's objects.</summary>
    public SceneObject? assetList;
    /// <summary>Objects whose renderers define the size of the map.</summary>
    public List<SceneObject> targetMeshs = [];
    public Bounds targetBounds;
    public int splitX, splitY;
    /// <summary>Settings of the last grid: offset = <see cref="StreamingInfo.extents"/>, prevX = <see cref="StreamingInfo.size"/>, prevY = <see cref="sizeY"/>.</summary>
    public int offset, prevX, prevY;
    /// <summary>Grid settings of the last <see cref="SplitCull"/>. <see cref="Split2"/> updates only <see cref="objX"/> and <see cref="objY"/>.</summary>
    public int objX, objY, objSize, objOffset;

    public bool IsReflesh => objSize != size || objOffset != extents;

    /// <summary>Creates a new grid if the settings have changed. For changed meshes, call <see cref="Reflesh"/> instead.</summary>
    [PublicAPI]
    public void UpdateSize()
    {
        sizeY = size;
        targetBounds = default;
        foreach (var renderer in targetMeshs.Select(static target => target.GetComponent<MeshRenderer>()).OfType<MeshRenderer>())
            targetBounds = targetBounds.Size == Vector3.Zero ? renderer.Bounds : targetBounds.Union(renderer.Bounds);
        // offset, prevX and prevY are the settings of the last grid.
        var isUnchanged = offset == extents && prevX == size && prevY == sizeY;
        if (isUnchanged)
            return;
        var grid = new CellGrid(targetBounds with { Extents = targetBounds.Extents + new Vector3(extents, 0, extents) }, size);
        offset = extents;
        prevX = size;
        prevY = sizeY;
        splitX = grid.Columns;
        splitY = grid.Rows;
        streamingBounds = grid.Boxes();
    }

    /// <summary>Creates a new grid, even if the settings have not changed.</summary>
    [PublicAPI]
    public void Reflesh()
    {
        offset = prevX = 0;
        UpdateSize();
    }

    /// <summary>Sorts the map's objects into the cells of each layer, unless the cells are too small.</summary>
    [PublicAPI]
    public void SplitCull()
    {
        if (cullDistances is not [_, var secondDistance, ..] || assetList == null)
            return;
        if (size < secondDistance)
            return;
        objX = splitX;
        objY = splitY;
        objSize = size;
        objOffset = extents;
        var layers = Array.ConvertAll([Layers.Cull1, Layers.Cull2, Layers.Cull3, Layers.Cull4, Layers.Cull5], layer =>
        {
            var cells = new List<SceneObject>[streamingBounds.Length];
            Split(cells, StreamingManager.GetObjectsInLayer(assetList, layer));
            return cells;
        });
        StreamingObjectsCull1 = layers[0];
        StreamingObjectsCull2 = layers[1];
        StreamingObjectsCull3 = layers[2];
        StreamingObjectsCull4 = layers[3];
        StreamingObjectsCull5 = layers[4];
        objectMap = [.. streamingBounds.Select((_, cell) => layers.SelectMany(layer => layer[cell]).ToList())];
    }

    /// <summary>Adds objects to the cells at their positions. Extends a cell's box vertically if necessary.</summary>
    [PublicAPI]
    public void Split(List<SceneObject>[] streamingObjs, List<SceneObject> objs)
    {
        for (var cell = 0; cell < streamingObjs.Length; cell++)
            streamingObjs[cell] ??= [];
        foreach (var found in objs)
        {
            var position = found.Transform.Position;
            var cell = CellGrid.Find(streamingBounds, position);
            if (cell < 0)
                continue;
            streamingObjs[cell].Add(found);
            var min = streamingBounds[cell].Min;
            var max = streamingBounds[cell].Max;
            // Extends the box to one metre beyond the position, so that the position is not on the border.
            if (position.Y < min.Y)
                min.Y = position.Y - 1;
            if (position.Y > max.Y)
                max.Y = position.Y + 1;
            streamingBounds[cell] = Bounds.FromMinMax(min, max);
        }
    }

    /// <summary>Refills <see cref="objectMap"/>. An object on a border is in each adjacent cell.</summary>
    [PublicAPI]
    public void Split2()
    {
        var objects = assetList == null ? [] : assetList.AllInChildren<MeshRenderer>().ConvertAll(static renderer => renderer.Object);
        // Number of columns and rows in objectMap.
        objX = splitX;
        objY = splitY;
        objectMap = Array.ConvertAll(streamingBounds, box => objects.FindAll(found => box.Contains(found.Transform.Position)));
    }

    [PublicAPI] public void Clear() => objectMap = StreamingObjectsCull1 = StreamingObjectsCull2 = StreamingObjectsCull3 = StreamingObjectsCull4 = StreamingObjectsCull5 = null;

    protected override void OnWake() => Name = nameof(StreamingSplit);
}
