using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>
/// Cuts a map that stands in a scene into streaming cells; that alone does not make it a streamed map.
/// The content builder cuts its recipes with the same <see cref="CellGrid"/>.
/// </summary>
public class StreamingSplit : StreamingInfo
{
    public int sizeY = 100;
    /// <summary>The objects of each cell.</summary>
    public List<SceneObject>[]? objectMap, StreamingObjectsCull1, StreamingObjectsCull2, StreamingObjectsCull3, StreamingObjectsCull4, StreamingObjectsCull5;
    /// <summary>What the map's objects hang under.</summary>
    public SceneObject? assetList;
    /// <summary>Their renderers say how large the map is.</summary>
    public List<SceneObject> targetMeshs = [];
    public Bounds targetBounds;
    public int splitX, splitY;
    /// <summary>What the grid was last made with.</summary>
    public int offset, prevX, prevY;
    /// <summary>What the last split was made with.</summary>
    public int objX, objY, objSize, objOffset;

    public bool IsReflesh => objSize != size || objOffset != extents;

    /// <summary>Measures the map, and makes a new grid if the settings have changed.</summary>
    public void UpdateSize()
    {
        sizeY = size;
        targetBounds = default;
        foreach (var renderer in targetMeshs.Select(static target => target.GetComponent<MeshRenderer>()).OfType<MeshRenderer>())
            targetBounds = targetBounds.Size == Vector3.Zero ? renderer.Bounds : targetBounds.Union(renderer.Bounds);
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

    /// <summary>Makes a new grid whatever has changed.</summary>
    public void Reflesh()
    {
        offset = prevX = 0;
        UpdateSize();
    }

    /// <summary>Sorts the objects of the five cull layers into the cells, unless the second layer is seen further than a cell is long.</summary>
    public void SplitCull()
    {
        if (cullDistances is not [_, var second, ..] || second > size || assetList == null)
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

    /// <summary>Puts each object into one cell, which grows up or down to hold it.</summary>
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
            if (position.Y < min.Y)
                min.Y = position.Y - 1;
            if (position.Y > max.Y)
                max.Y = position.Y + 1;
            streamingBounds[cell] = Bounds.FromMinMax(min, max);
        }
    }

    /// <summary>Puts each object with a mesh into every cell that holds its position, faces included.</summary>
    public void Split2()
    {
        var objects = assetList == null ? [] : assetList.AllInChildren<MeshRenderer>().ConvertAll(static renderer => renderer.Object);
        objX = splitX;
        objY = splitY;
        objectMap = Array.ConvertAll(streamingBounds, box => objects.FindAll(found => box.Contains(found.Transform.Position)));
    }

    public void Clear() => objectMap = StreamingObjectsCull1 = StreamingObjectsCull2 = StreamingObjectsCull3 = StreamingObjectsCull4 = StreamingObjectsCull5 = null;

    protected override void OnWake() => Name = nameof(StreamingSplit);
}
