using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine;

namespace VYRClient.EffectSystem;

/// <summary>Demonstrates a quadtree with boxes on a square plane, drawn as debug shapes.</summary>
public class QuadTreeTerrain : Component, IDebugShapes
{
    public QuadTree<TerrainEntity>? quadTree;
    public int size = 100;
    public ushort depth = 3;
    public Material? planeMat;
    public readonly Queue<TerrainEntity> allEntitys = [];
    public readonly List<TerrainEntity> terrainEntities = [];
    public Rect selectRect;

    [PublicAPI]
    public void BuildTerrain(int _size, ushort _depth)
    {
        size = _size;
        depth = _depth;
        BuildTerrain();
    }

    [MemberNotNull(nameof(quadTree))]
    public void BuildTerrain()
    {
        quadTree = new QuadTree<TerrainEntity>();
        quadTree.BuildQuadTree(size, depth);
        allEntitys.Clear();
        while (Transform.ChildCount > 0)
            DestroyNow(Transform.Children[0].Object);
        var renderer = Object.GetOrAdd<MeshRenderer>();
        var half = size / 2f;
        renderer.Mesh = MeshPlane.Generate(halfWidth: half, halfHeight: half, offsetX: half, offsetZ: half);
        renderer.Material = planeMat;
        Object.GetOrAdd<MeshCollider>().mesh = renderer.Mesh;
    }

    public void AddPosition(Vector3 position) => AddEntity(position, new Vector3(SharedRandom.Range(1, 11)));

    /// <summary>Adds a box to <see cref="allEntitys"/> and to the tree. The tree ignores boxes outside the terrain.</summary>
    public void AddEntity(Vector3 position, Vector3 size)
    {
        if (quadTree is null)
            BuildTerrain();
        var entity = new TerrainEntity(position, size);
        allEntitys.Enqueue(entity);
        quadTree.AddEntity(entity);
    }

    public void RemoveEntity()
    {
        if (allEntitys.TryDequeue(out var oldest))
            quadTree!.RemoveEntity(oldest);
    }

    /// <summary>Selects the boxes in and near a rectangle of random size at <paramref name="position"/>.</summary>
    public void GetEntitys(Vector3 position)
    {
        selectRect = new Rect(position.X - selectRect.Width / 2, position.Z - selectRect.Height / 2, SharedRandom.Range(10, 21), SharedRandom.Range(5, 11));
        quadTree?.GetEntitys(selectRect, terrainEntities);
    }

    void IDebugShapes.DrawShapes()
    {
        quadTree?.DrawDebug();
        if (terrainEntities.Count == 0)
            return;
        DebugShapes.Color = ToolColors.Green;
        // The selection's box is thick enough to show above the plane.
        DebugShapes.Box(new Vector3(selectRect.Center.X, 0, selectRect.Center.Y), new Vector3(selectRect.Width, 0.4f, selectRect.Height));
        DebugShapes.Color = new Color(1, 1, 0);
        foreach (var entity in terrainEntities)
            DebugShapes.WireBox(entity.bounds.Center, entity.bounds.Size);
    }
}
