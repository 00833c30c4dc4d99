/*
 * Bakes submeshes, each moved by its own matrix, into one new mesh and leaves the source meshes
 * unchanged. Only vertices that a part's triangles use are copied, with normals, texture
 * coordinates and colours; tangents and bone weights are not, so the result is not skinned.
 */
using System.Numerics;

namespace Engine;

/// <summary>A submesh and its position, as a part of a larger mesh.</summary>
public readonly record struct MeshPart(Mesh Mesh, int Submesh, Matrix4x4 Matrix)
{
    /// <summary>Combines the parts in a new mesh: all in one submesh, or each in its own.</summary>
    public static Mesh Combine(IEnumerable<MeshPart> parts, bool mergeSubmeshes)
    {
        var vertices = new List<Vector3>();
        var normals = new List<Vector3>();
        var uv = new List<Vector2>();
        var colors = new List<Color>();
        var submeshes = new List<int[]>();
        foreach (var (mesh, submesh, matrix) in parts)
        {
            Matrix4x4.Invert(matrix, out var inverse);
            // The inverse transpose keeps normals perpendicular to their surface when the matrix
            // scales the axes unequally.
            var normalMatrix = Matrix4x4.Transpose(inverse);
            // Maps a source index to its new one, afresh for each part, since equal indices in two
            // parts mean different vertices.
            var newIndices = new Dictionary<int, int>();
            // Cloned because the loop overwrites the indices in place.
            var triangles = (int[])mesh.Submeshes[submesh].Clone();
            for (var i = 0; i < triangles.Length; i++)
            {
                var old = triangles[i];
                if (!newIndices.TryGetValue(old, out var index))
                {
                    index = vertices.Count;
                    newIndices.Add(old, index);
                    vertices.Add(Vector3.Transform(mesh.Vertices[old], matrix));
                    normals.Add(old < mesh.Normals.Length ? Vector3.Normalize(Vector3.TransformNormal(mesh.Normals[old], normalMatrix)) : Vector3.UnitY);
                    uv.Add(mesh.Uv.ElementAtOrDefault(old));
                    colors.Add(old < mesh.Colors.Length ? mesh.Colors[old] : Color.White);
                }
                triangles[i] = index;
            }
            // Reverses the triangles of mirrored parts, which would otherwise be inside out.
            if (matrix.GetDeterminant() < 0)
                Array.Reverse(triangles);
            submeshes.Add(triangles);
        }
        var whole = new Mesh("Combined") { Vertices = [.. vertices], Normals = [.. normals], Uv = [.. uv], Colors = [.. colors] };
        whole.Submeshes = mergeSubmeshes ? [[.. submeshes.SelectMany(static triangles => triangles)]] : [.. submeshes];
        // With no vertices there is nothing to enclose, and Bounds keeps its default.
        if (vertices.Count > 0)
            whole.RecalculateBounds();
        return whole;
    }
}
