using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace VYRClient;

/// <summary>Builds the mesh of a weapon's trail from its cross-sections, in world space.</summary>
public class WeaponTrailRenderer : Component, ILateFrame
{
    const int MinSections = 32;

    readonly Mesh trailMesh = new("WeaponTrail");
    MeshRenderer meshRenderer = null!;
    List<Spline>? SplineList;
    Color meshColor = Color.White;

    public int LateOrder => 300;

    public void SetOwner(SceneObject owner, Material? material, Color color, List<Spline> sections, string sortingLayerName, int sortingOrder)
    {
        Object.Layer = owner.Layer;
        meshRenderer.SortingLayer = sortingLayerName;
        meshRenderer.SortingOrder = sortingOrder;
        SplineList = sections;
        SetMaterial(material);
        SetColor(color);
    }

    public void SetMaterial(Material? material)
    {
        if (meshRenderer.Material != material)
            meshRenderer.Material = material;
    }

    public void SetColor(Color color) => meshColor = color;

    public void Push()
    {
        SplineList = null;
        UpdateMesh();
        Object.SetActive(false);
    }

    public void LateFrame() => UpdateMesh();

    protected override void OnWake()
    {
        meshRenderer = Object.AddComponent<MeshRenderer>();
        meshRenderer.CastsShadows = meshRenderer.ReceivesShadows = false;
    }

    void UpdateMesh()
    {
        if (SplineList is not { Count: >= 2 } sections)
        {
            meshRenderer.Mesh = null;
            return;
        }
        var count = sections.Count;
        var neededVertices = 2 * count;
        // Reserves room for twice the sections, so that a growing trail seldom needs a new mesh.
        var roomySections = Math.Max(2 * count, MinSections);
        if (trailMesh.Vertices.Length < neededVertices)
            Grow(roomySections);
        Span<Vector3> vertices = trailMesh.Vertices;
        Span<Vector2> uv = trailMesh.Uv;
        var ribbon = CollectionsMarshal.AsSpan(sections);
        for (var k = 0; k < ribbon.Length; k++)
        {
            // Texture coordinate along the trail. The top of the texture is at the oldest cross-section.
            var along = k / (count - 1f);
            vertices[2 * k] = ribbon[k].max;
            vertices[2 * k + 1] = ribbon[k].min;
            uv[2 * k] = new Vector2(1, along);
            uv[2 * k + 1] = new Vector2(0, along);
        }
        // Moves unused vertices to the last cross-section, where they draw nothing.
        for (var spare = neededVertices; spare < vertices.Length; spare++)
        {
            vertices[spare] = vertices[spare - 2];
            uv[spare] = uv[spare - 2];
        }
        Array.Fill(trailMesh.Colors, meshColor);
        trailMesh.RecalculateBounds();
        // Skips the normals for unlit materials, which need none. RecalculateNormals calls Changed itself.
        if (meshRenderer.Material != null && meshRenderer.Material.Shading == Shading.Unlit)
            trailMesh.Changed();
        else
            trailMesh.RecalculateNormals();
        meshRenderer.Mesh = trailMesh;
    }

    void Grow(int sections)
    {
        trailMesh.Vertices = new Vector3[2 * sections];
        trailMesh.Uv = new Vector2[2 * sections];
        trailMesh.Colors = new Color[2 * sections];
        // Joins each cross-section, which has two vertices, to the previous one by two triangles.
        trailMesh.Triangles = [.. Enumerable.Range(1, sections - 1).SelectMany(static k => new[] { 2 * k + 1, 2 * k - 1, 2 * k - 2, 2 * k - 2, 2 * k, 2 * k + 1 })];
    }
}
