using System.Numerics;
using Engine;

namespace VYRClient;

public static class MeshPlane
{
    const float Lift = 0.01f;

    /// <summary>Creates a single horizontal quad, 1 cm above the mesh's origin.</summary>
    public static Mesh Generate(float halfWidth, float halfHeight, float offsetX, float offsetZ)
    {
        var left = offsetX - halfWidth;
        var right = offsetX + halfWidth;
        var near = offsetZ - halfHeight;
        var far = offsetZ + halfHeight;
        var mesh = new Mesh("Procedural Plane")
        {
            Vertices = [new(left, Lift, near), new(right, Lift, near), new(right, Lift, far), new(left, Lift, far)],
            // The texture is rotated: u grows towards the far edge.
            Uv = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            Tangents = [.. Enumerable.Repeat(new Vector4(0, 0, 1, 1), 4)],
            Triangles = [0, 2, 1, 0, 3, 2],
        };
        mesh.RecalculateBounds();
        mesh.RecalculateNormals();
        return mesh;
    }
}
