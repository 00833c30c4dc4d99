/*
 * Lays a grid of child tiles that share one mesh, with enough tiles to cover width by height.
 * Reflesh rebuilds the mesh and the tiles, while UpdateMesh and UpdateMaterial only change what
 * existing tiles use. Changed fields have no effect until one of the update methods runs.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Covers an area with square tiles of water.</summary>
public class WaterPlane : Component
{
    public float width = 20, height = 20;
    public int planeSize = 10;
    public Material? planeMat;

    readonly List<SceneObject> plans = [];
    Mesh? waterMesh;

    IEnumerable<MeshRenderer> Tiles => Transform.Children.Select(child => child.GetComponent<MeshRenderer>()).OfType<MeshRenderer>();

    [PublicAPI]
    public static Mesh CreateMesh(float halfWidth, float halfHeight)
    {
        var mesh = MeshPlane.Generate(halfWidth, halfHeight, offsetX: 0, offsetZ: 0);
        mesh.Name = "WaterMesh";
        return mesh;
    }

    [PublicAPI]
    public void Reflesh()
    {
        // The mesh comes first: CreateWaterPlane builds one only if there is none, so after a
        // change of planeSize new tiles would get the old mesh.
        UpdateMesh();
        UpdatePlane();
    }

    [PublicAPI]
    public void UpdateMesh()
    {
        waterMesh = MeshGrid.Generate(planeSize, planeSize, cellSize: 1);
        foreach (var tile in Tiles)
            tile.Mesh = waterMesh;
    }

    [PublicAPI]
    public void UpdateMaterial()
    {
        foreach (var tile in planeMat != null ? Tiles : [])
            tile.Material = planeMat;
    }

    [PublicAPI]
    public void UpdatePlane()
    {
        // plans holds only the tiles made by this method, so tiles from direct calls to
        // CreateWaterPlane remain.
        plans.ForEach(DestroyNow);
        plans.Clear();
        for (var i = 0; i < MathF.Ceiling(height / planeSize); i++)
        {
            for (var j = 0; j < MathF.Ceiling(width / planeSize); j++)
            {
                plans.Add(CreateWaterPlane(planeMat));
                plans[^1].Transform.LocalPosition = new Vector3(Along(width, j), 0, Along(height, i));
            }
        }
    }

    [PublicAPI]
    public SceneObject CreateWaterPlane(Material? material)
    {
        if (waterMesh == null)
            UpdateMesh();
        var tile = new SceneObject("WaterPlane", Object);
        // Places the tile at the scene's origin. UpdatePlane moves it afterwards.
        tile.Transform.Position = Vector3.Zero;
        tile.Transform.Rotation = Quaternion.Identity;
        var renderer = tile.AddComponent<MeshRenderer>();
        renderer.Mesh = waterMesh;
        renderer.Material = material;
        return tile;
    }

    /// <summary>
    /// Gives a tile's local position along one side: with planeSize 10, a side of 20 gives 0 and
    /// 10, and a side of 25 gives -5, 5 and 15.
    /// </summary>
    float Along(float side, int index) => -(side + side % planeSize) / 2 + planeSize * (index + 1);
}
