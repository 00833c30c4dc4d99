using System.Numerics;

namespace Engine;

/// <summary>One submesh at a place, as a piece of a larger mesh.</summary>
public readonly record struct MeshPart(Mesh Mesh, int Submesh, Matrix4x4 Matrix)
{
    /// <summary>Puts the parts into a new mesh: all into one submesh, or each into its own.</summary>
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
            var places = new Dictionary<int, int>();
            var corners = Array.ConvertAll(mesh.Submeshes[submesh], corner =>
            {
                if (places.TryGetValue(corner, out var place))
                    return place;
                vertices.Add(Vector3.Transform(mesh.Vertices[corner], matrix));
                normals.Add(corner < mesh.Normals.Length ? Vector3.Normalize(Vector3.TransformNormal(mesh.Normals[corner], Matrix4x4.Transpose(inverse))) : Vector3.UnitY);
                uv.Add(mesh.Uv.ElementAtOrDefault(corner));
                colors.Add(corner < mesh.Colors.Length ? mesh.Colors[corner] : Color.White);
                return places[corner] = vertices.Count - 1;
            });
            // A mirrored part would show its inside.
            if (matrix.GetDeterminant() < 0)
                Array.Reverse(corners);
            submeshes.Add(corners);
        }
        var whole = new Mesh("Combined") { Vertices = [.. vertices], Normals = [.. normals], Uv = [.. uv], Colors = [.. colors] };
        whole.Submeshes = mergeSubmeshes ? [[.. submeshes.SelectMany(static corners => corners)]] : [.. submeshes];
        if (vertices.Count > 0)
            whole.RecalculateBounds();
        return whole;
    }
}
