using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A mesh's triangles in a tree of boxes, so that a ray cast tests few of them.</summary>
sealed class TriangleBvh
{
    const int LeafSize = 4;

    struct Node
    {
        public Vector3 Min, Max;
        /// <summary>Index of a leaf's first triangle, or of any other node's second child. The first child directly follows its parent.</summary>
        public int Next;
        public int Count;
    }

    readonly Vector3[] _vertices;
    readonly int[] _corners;
    readonly List<Node> _nodes = [];

    public TriangleBvh(Mesh mesh)
    {
        _vertices = mesh.Vertices;
        _corners = [.. mesh.Submeshes.SelectMany(s => s)];
        var count = _corners.Length / 3;
        var centers = new Vector3[count];
        var order = new int[count];
        for (var i = 0; i < count; i++)
        {
            order[i] = i;
            centers[i] = (_vertices[_corners[i * 3]] + _vertices[_corners[i * 3 + 1]] + _vertices[_corners[i * 3 + 2]]) / 3;
        }
        if (count > 0)
            Split(order, 0, count, centers, new float[count]);
        var sorted = new int[_corners.Length];
        for (var i = 0; i < count; i++)
            Array.Copy(_corners, order[i] * 3, sorted, i * 3, 3);
        _corners = sorted;
    }

    void Split(int[] order, int first, int count, Vector3[] centers, float[] places)
    {
        var min = new Vector3(float.MaxValue);
        var max = new Vector3(float.MinValue);
        for (var i = first; i < first + count; i++)
        {
            for (var k = 0; k < 3; k++)
            {
                var vertex = _vertices[_corners[order[i] * 3 + k]];
                min = Vector3.Min(min, vertex);
                max = Vector3.Max(max, vertex);
            }
        }
        var index = _nodes.Count;
        // A leaf, whose Next is its first triangle.
        _nodes.Add(new Node { Min = min, Max = max, Next = first, Count = count });
        if (count <= LeafSize)
            return;

        var size = max - min;
        var axis = size.Y >= size.Z ? 1 : 2;
        if (size.X >= size.Y && size.X >= size.Z)
            axis = 0;
        for (var i = first; i < first + count; i++)
            places[i] = centers[order[i]][axis];
        Array.Sort(places, order, first, count);
        Split(order, first, count / 2, centers, places);
        var second = _nodes.Count;
        Split(order, first + count / 2, count - count / 2, centers, places);
        // No longer a leaf: Next is the second child.
        _nodes[index] = new Node { Min = min, Max = max, Next = second, Count = 0 };
    }

    /// <summary>Casts a ray or sphere, given in world space, against the mesh.</summary>
    /// <param name="toLocal">The matrix from the world into the mesh's space.</param>
    /// <param name="localMetre">The length of a metre of the world in the mesh's space.</param>
    public TriangleCast Cast(in Matrix4x4 toLocal, Ray ray, float radius, float maxDistance, out float localMetre)
    {
        var direction = Vector3.TransformNormal(ray.Direction, toLocal);
        localMetre = direction.Length();
        if (localMetre < 1e-9f)
            return TriangleCast.NoHit;
        var cast = new TriangleCast(new Ray(Vector3.Transform(ray.Origin, toLocal), direction / localMetre), radius * localMetre, maxDistance * localMetre);
        Test(ref cast);
        return cast;
    }

    void Test(ref TriangleCast cast)
    {
        if (_nodes.Count == 0)
            return;
        var nodes = CollectionsMarshal.AsSpan(_nodes);
        Span<int> open = stackalloc int[64];
        var count = 0;
        open[count++] = 0;
        while (count > 0)
        {
            var index = open[--count];
            ref readonly var node = ref nodes[index];
            if (!cast.Reaches(node.Min, node.Max))
                continue;
            if (node.Count == 0)
            {
                // Adds both children: the second is at Next, the first right after its parent.
                open[count++] = node.Next;
                open[count++] = index + 1;
                continue;
            }
            // A leaf: Next is its first triangle.
            for (var i = node.Next * 3; i < (node.Next + node.Count) * 3; i += 3)
                cast.Test(_vertices[_corners[i]], _vertices[_corners[i + 1]], _vertices[_corners[i + 2]]);
        }
    }
}
