namespace Builder.Models;

/// <summary>Sorts triangles into small round patches, so that the graphics card finds most vertices in its cache.</summary>
static class TriangleOrder
{
    const int Patch = 64;

    /// <summary>Returns the list indices of the triangles, grouped into patches of up to <see cref="Patch"/> neighbours.</summary>
    public static List<int> InPatches(List<Triangle> triangles)
    {
        var around = triangles.Index().SelectMany(each => Corners(each.Item).Select(point => (point, each.Index))).ToLookup(pair => pair.point, pair => pair.Index);
        var order = new List<int>(triangles.Count);
        var isTaken = new bool[triangles.Count];
        // Neighbours of a full patch go on top, so the next patch starts there.
        var starts = new Stack<int>(Enumerable.Range(0, triangles.Count).Reverse());
        while (starts.TryPop(out var start))
        {
            var rim = new Queue<int>([start]);
            var end = order.Count + Patch;
            while (rim.TryDequeue(out var next))
            {
                if (isTaken[next])
                    continue;
                if (order.Count == end)
                {
                    starts.Push(next);
                    continue;
                }
                isTaken[next] = true;
                order.Add(next);
                foreach (var neighbour in Corners(triangles[next]).SelectMany(point => around[point]))
                {
                    rim.Enqueue(neighbour);
                }
            }
        }
        return order;
    }

    static int[] Corners(Triangle triangle) => [triangle.A, triangle.B, triangle.C];
}
