using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Merges the meshes of many objects into one, and deactivates the merged objects.</summary>
public class MeshBaker : Component
{
    [PublicAPI] public Mesh? GetMesh() => GetComponent<MeshRenderer>() is { } own ? own.Mesh : null;

    public void SetMesh(Mesh? mesh)
    {
        if (GetComponent<MeshRenderer>() is { } own)
            own.Mesh = mesh;
    }

    [PublicAPI] public static Material? GetMaterial(MeshRenderer renderer) => renderer.Material;

    [PublicAPI] public void Save(string path) { }

    /// <summary>Removes the merged mesh, and activates all children with a renderer. Other merged objects stay hidden.</summary>
    public void Clear()
    {
        SetMesh(null);
        foreach (var part in Object.AllInChildren<MeshRenderer>(inactiveToo: true))
            part.Object.SetActive(true);
    }

    [PublicAPI] public void Baking() => Baking([]);

    /// <summary>Merges the first submesh of each renderer. The result has one submesh per material.</summary>
    public void Baking(MeshRenderer[]? renderers)
    {
        if (renderers is [_, ..])
            MergeByMaterial(renderers, static _ => 1);
    }

    public void BakingChild() => AdvancedMerge([.. PartsOf(Object.AllInChildren<MeshRenderer>())]);

    /// <summary>Merges submeshes with the same material, and moves this object to the renderers' mean position.</summary>
    public void AdvancedMerge(MeshRenderer[]? renderers)
    {
        if (renderers is not [_, ..])
            return;
        var parts = PartsOf(renderers).Select(static part => (part.Transform, part.Transform.Position)).ToList();
        // Renderers that PartsOf leaves out count as if at the origin.
        Transform.Position = parts.Aggregate(Vector3.Zero, static (sum, part) => sum + part.Position) / renderers.Length;
        // Moving this object has moved its children too. Puts them back.
        foreach (var (part, position) in parts)
            part.Position = position;
        MergeByMaterial(renderers, static part => Math.Min(part.Materials.Length, part.Mesh!.Submeshes.Length));
    }

    /// <summary>Merges the first submesh of each renderer into a single submesh. This object keeps its material.</summary>
    public void Baking2(MeshRenderer[]? renderers)
    {
        if (renderers is [_, ..])
            ShowMerged(renderers, MeshPart.Combine(PartsOf(renderers).Select(part => Piece(part, submesh: 0)), mergeSubmeshes: true));
    }

    void MergeByMaterial(MeshRenderer[] renderers, Func<MeshRenderer, int> slotCountOf)
    {
        // Material slot i of a renderer belongs to its submesh i.
        var groups = PartsOf(renderers).SelectMany(part => Enumerable.Range(0, slotCountOf(part)), static (part, slot) => (Part: part, Slot: slot))
            .GroupBy(static use => use.Part.Materials.ElementAtOrDefault(use.Slot), use => Piece(use.Part, use.Slot)).ToList();
        var submeshes = groups.Select(static group => new MeshPart(MeshPart.Combine(group, mergeSubmeshes: true), Submesh: 0, Matrix4x4.Identity));
        ShowMerged(renderers, MeshPart.Combine(submeshes, mergeSubmeshes: false));
        GetComponent<MeshRenderer>()!.Materials = [.. groups.Select(static group => group.Key != null ? group.Key : new Material())];
    }

    void ShowMerged(MeshRenderer[] renderers, Mesh merged)
    {
        Object.GetOrAdd<MeshRenderer>().Mesh = merged;
        foreach (var part in PartsOf(renderers))
            part.Object.SetActive(false);
    }

    IEnumerable<MeshRenderer> PartsOf(IEnumerable<MeshRenderer> renderers) => renderers.Where(renderer => renderer.Object != Object && renderer.Mesh != null);

    MeshPart Piece(MeshRenderer part, int submesh) => new(part.Mesh!, submesh, part.Transform.ToWorld * Transform.ToLocal);
}
