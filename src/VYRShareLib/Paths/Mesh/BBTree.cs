using System.Numerics;

namespace VYRShareLib;

/// <summary>Finds the navmesh node at a position with a tree of bounding boxes on the ground plane.</summary>
public class BBTree(INavmeshHolder graph)
{
    /// <summary>Index of the box around all others.</summary>
    const int Root = 0;

    BBTreeBox[] arr = new BBTreeBox[6];
    int count;

    public void Clear() => count = 0;

    /// <summary>Allocates the boxes for the given number of nodes at once. Without it, the array would be copied each time it grows.</summary>
    public void Reserve(int nodes)
    {
        // Each node adds a leaf and, except for the first, an inner box.
        var boxes = nodes * 2;
        if (arr.Length < boxes)
            Array.Resize(ref arr, boxes);
    }

    public void Insert(MeshNode node)
    {
        var added = AddBox(node);
        if (added == Root)
            return;
        var bounds = arr[added].rect;
        var at = Root;
        while (arr[at].node == null)
        {
            ref var box = ref arr[at];
            box.rect.Include(bounds);
            at = IsLeftBetter(arr[box.left].rect, arr[box.right].rect, bounds) ? box.left : box.right;
        }
        // AddBox may replace the array: take the reference after it.
        var former = AddBox(arr[at].node!);
        ref var leaf = ref arr[at];
        leaf.rect.Include(bounds);
        leaf.node = null;
        leaf.left = added;
        leaf.right = former;
    }

    /// <summary>Whether to add the bounds to the left box: it has to grow less than the right one, or equally and is smaller.</summary>
    static bool IsLeftBetter(GroundRect left, GroundRect right, GroundRect bounds)
    {
        var leftGrowth = left.Enlargement(bounds);
        var rightGrowth = right.Enlargement(bounds);
        return leftGrowth == rightGrowth ? left.Area < right.Area : leftGrowth < rightGrowth;
    }

    /// <summary>Returns the first node found that contains the position and fits the constraint.</summary>
    public NNInfo Query(Vector3 p, NNConstraint constraint) => new(count == 0 ? null : Search(Root, p, constraint));

    /// <summary>Returns the nearest node within the radius that fits the constraint.</summary>
    public NNInfo QueryCircle(Vector3 p, float radius, NNConstraint constraint)
    {
        MeshNode? nearest = null;
        var nearestSquared = float.PositiveInfinity;
        if (count > 0)
            SearchCircle(Root, p, radius, constraint, ref nearest, ref nearestSquared);
        return new NNInfo(nearest);
    }

    MeshNode? Search(int index, Vector3 p, NNConstraint constraint)
    {
        ref var box = ref arr[index];
        if (box.node is { } node)
            return node.ContainsPoint(graph, p, epsilon: 0) && constraint.Suitable(node) ? node : null;
        MeshNode? found = null;
        if (arr[box.left].rect.Contains(p))
            found = Search(box.left, p, constraint);
        if (found == null && arr[box.right].rect.Contains(p))
            found = Search(box.right, p, constraint);
        return found;
    }

    void SearchCircle(int index, Vector3 p, float radius, NNConstraint constraint, ref MeshNode? nearest, ref float nearestSquared)
    {
        ref var box = ref arr[index];
        if (box.node is { } node)
        {
            // The radius limits the distance in space, but the nearest node is the one that is nearest on the ground plane.
            var isInRadius = float.IsPositiveInfinity(radius) || Vector3.Distance(p, node.ClosestPointOnNode(graph, p)) < radius;
            if (!isInRadius || !constraint.Suitable(node))
                return;
            var distanceSquared = Vector3.DistanceSquared(node.ClosestPointOnNodeXZ(graph, p), p);
            if (nearest == null || distanceSquared < nearestSquared)
            {
                nearest = node;
                nearestSquared = distanceSquared;
            }
            return;
        }
        if (arr[box.left].rect.IsWithin(p, radius))
            SearchCircle(box.left, p, radius, constraint, ref nearest, ref nearestSquared);
        if (arr[box.right].rect.IsWithin(p, radius))
            SearchCircle(box.right, p, radius, constraint, ref nearest, ref nearestSquared);
    }

    int AddBox(MeshNode node)
    {
        if (count == arr.Length)
            Array.Resize(ref arr, Math.Max(count + 1, (int)(arr.Length * 1.5f)));
        var added = count;
        arr[added] = new BBTreeBox { node = node, rect = GroundRect.Around(graph, node), left = -1, right = -1 };
        count++;
        return added;
    }

    /// <summary>A leaf with a node, or an inner box with the indices of its two child boxes.</summary>
    struct BBTreeBox
    {
        public GroundRect rect;
        public MeshNode? node;
        public int left, right;
    }

    struct GroundRect
    {
        float _minX, _minZ, _maxX, _maxZ;

        public readonly float Area => (_maxX - _minX) * (_maxZ - _minZ);

        public static GroundRect Around(INavmeshHolder graph, MeshNode node)
        {
            var rect = new GroundRect { _minX = float.PositiveInfinity, _minZ = float.PositiveInfinity, _maxX = float.NegativeInfinity, _maxZ = float.NegativeInfinity };
            for (var i = 0; i < node.GetVertexCount(); i++)
            {
                var vertex = (Vector3)node.GetVertex(graph, i);
                rect.Include(new GroundRect { _minX = vertex.X, _minZ = vertex.Z, _maxX = vertex.X, _maxZ = vertex.Z });
            }
            return rect;
        }

        public void Include(GroundRect other)
        {
            _minX = MathF.Min(_minX, other._minX);
            _minZ = MathF.Min(_minZ, other._minZ);
            _maxX = MathF.Max(_maxX, other._maxX);
            _maxZ = MathF.Max(_maxZ, other._maxZ);
        }

        public readonly float Enlargement(GroundRect other)
        {
            var both = this;
            both.Include(other);
            return both.Area - Area;
        }

        public readonly bool Contains(Vector3 p) => p.X >= _minX && p.X <= _maxX && p.Z >= _minZ && p.Z <= _maxZ;

        public readonly bool IsWithin(Vector3 p, float radius)
        {
            if (float.IsPositiveInfinity(radius))
                return true;
            float x = p.X - Math.Clamp(p.X, _minX, _maxX), z = p.Z - Math.Clamp(p.Z, _minZ, _maxZ);
            return x * x + z * z < radius * radius;
        }
    }
}
