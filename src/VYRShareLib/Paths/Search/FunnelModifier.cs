using System.Numerics;

namespace VYRShareLib.Pathfinding;

/// <summary>Pulls a path tight between the ends of the edges that it crosses, so that only its corners remain (funnel algorithm).</summary>
public class FunnelModifier
{
    const int MaxCorners = 2000;

    /// <summary>The start, two edges and the end.</summary>
    const int FewestForFunnel = 4;

    public void Apply(INavmeshHolder holder, Path p)
    {
        var nodePath = p.nodePath;
        var vectorPath = p.vectorPath;
        if (nodePath.Count == 0 || nodePath.Count != vectorPath.Count)
            return;
        var (left, right, nodes, funnelPath, funnelNodePath) = p.funnel;
        left.Clear();
        right.Clear();
        nodes.Clear();
        funnelPath.Clear();
        funnelNodePath.Clear();
        AddPoint(vectorPath[0], nodePath[0]);
        for (var i = 0; i + 1 < nodePath.Count; i++)
        {
            if (nodePath[i].GetPortal(holder, nodePath[i + 1], left, right, backwards: false))
            {
                nodes.Add(nodePath[i + 1]);
                continue;
            }
            // Without a shared edge, the path leads through the centres of both nodes.
            AddPoint((Vector3)nodePath[i].position, nodePath[i]);
            AddPoint((Vector3)nodePath[i + 1].position, nodePath[i + 1]);
        }
        AddPoint(vectorPath[^1], nodePath[^1]);

        if (!RunFunnel(left, right, nodes, funnelPath, funnelNodePath))
        {
            // Without corners, the path is a straight line.
            funnelPath.Add(vectorPath[0]);
            funnelPath.Add(vectorPath[^1]);
            funnelNodePath.Add(nodes[0]);
            funnelNodePath.Add(nodes[^1]);
        }
        vectorPath.Clear();
        vectorPath.AddRange(funnelPath);
        nodePath.Clear();
        nodePath.AddRange(funnelNodePath);

        void AddPoint(Vector3 point, AStarNode node)
        {
            left.Add(point);
            right.Add(point);
            nodes.Add(node);
        }
    }

    /// <summary>Adds the corners of the path and their nodes. False if there are too few edges for a corner.</summary>
    /// <param name="left">Start of the path, left ends of the edges, end of the path.</param>
    /// <param name="right">Start of the path, right ends of the edges, end of the path.</param>
    public bool RunFunnel(List<Vector3> left, List<Vector3> right, List<AStarNode> nodePath, List<Vector3> funnelPath, List<AStarNode> funnelNodePath)
    {
        ArgumentNullException.ThrowIfNull(left);
        ArgumentNullException.ThrowIfNull(right);
        ArgumentNullException.ThrowIfNull(nodePath);
        ArgumentNullException.ThrowIfNull(funnelPath);
        ArgumentNullException.ThrowIfNull(funnelNodePath);
        if (left.Count != right.Count)
            throw new ArgumentException("left and right lists must have equal length");
        if (!RemoveUselessEdges(left, right, nodePath))
            return false;
        // Each list keeps to one side of the path, but not always to the side of its name.
        if (!VectorMath.IsClockwiseXZ(left[0], left[1], right[1]) && !VectorMath.IsColinearXZ(left[0], left[1], right[1]))
            (left, right) = (right, left);

        funnelPath.Add(left[0]);
        funnelNodePath.Add(nodePath[0]);
        // The funnel: from the last corner, the apex, everything between portalLeft and portalRight is visible.
        Vector3 apex = left[0], portalLeft = left[1], portalRight = right[1];
        int leftIndex = 1, rightIndex = 1;
        for (var i = 2; i < left.Count; i++)
        {
            if (funnelPath.Count > MaxCorners)
            {
                VYRLog.Warn("Avoiding infinite loop. Remove this check if you have this long paths.");
                break;
            }
            Vector3 pLeft = left[i], pRight = right[i];
            // A side only moves if that does not widen the funnel.
            var narrowsRight = VectorMath.SignedTriangleAreaTimes2XZ(apex, portalRight, pRight) >= 0;
            if (narrowsRight)
            {
                var isRightOfLeft = VectorMath.IsSame(apex, portalRight) || VectorMath.SignedTriangleAreaTimes2XZ(apex, portalLeft, pRight) <= 0;
                if (isRightOfLeft)
                {
                    portalRight = pRight;
                    rightIndex = i;
                }
                else
                {
                    // The right side crosses the left one: the left point is the next corner, from which the funnel starts again.
                    apex = portalLeft;
                    portalRight = portalLeft;
                    rightIndex = leftIndex;
                    funnelPath.Add(apex);
                    funnelNodePath.Add(nodePath[leftIndex]);
                    i = leftIndex;
                    continue;
                }
            }
            var narrowsLeft = VectorMath.SignedTriangleAreaTimes2XZ(apex, portalLeft, pLeft) <= 0;
            if (narrowsLeft)
            {
                var isLeftOfRight = VectorMath.IsSame(apex, portalLeft) || VectorMath.SignedTriangleAreaTimes2XZ(apex, portalRight, pLeft) >= 0;
                if (isLeftOfRight)
                {
                    portalLeft = pLeft;
                    leftIndex = i;
                }
                else
                {
                    // The left side crosses the right one: the right point is the next corner.
                    apex = portalRight;
                    portalLeft = portalRight;
                    leftIndex = rightIndex;
                    funnelPath.Add(apex);
                    funnelNodePath.Add(nodePath[rightIndex]);
                    i = rightIndex;
                }
            }
        }
        funnelPath.Add(left[^1]);
        funnelNodePath.Add(nodePath[^1]);
        return true;
    }

    /// <summary>Removes duplicate first edges, and first edges that the path does not cross. False if too few edges are left.</summary>
    static bool RemoveUselessEdges(List<Vector3> left, List<Vector3> right, List<AStarNode> nodePath)
    {
        if (left.Count < FewestForFunnel)
            return false;
        while (VectorMath.IsSame(left[1], left[2]) && VectorMath.IsSame(right[1], right[2]))
        {
            if (!RemoveFirstEdge(left, right, nodePath))
                return false;
        }
        while (true)
        {
            // Index 0 is the start, index 1 the first edge.
            var start = left[0];
            var next = VectorMath.IsSame(left[2], left[1]) ? right[2] : left[2];
            var isCrossed = VectorMath.RightOrColinearXZ(left[1], right[1], next) != VectorMath.RightOrColinearXZ(left[1], right[1], start);
            if (isCrossed && !VectorMath.IsColinearXZ(start, left[1], right[1]))
                return true;
            if (!RemoveFirstEdge(left, right, nodePath))
                return false;
        }
    }

    /// <summary>Removes the edge after the start, which has index 0. False if too few edges are left.</summary>
    static bool RemoveFirstEdge(List<Vector3> left, List<Vector3> right, List<AStarNode> nodePath)
    {
        left.RemoveAt(1);
        right.RemoveAt(1);
        nodePath.RemoveAt(1);
        return left.Count >= FewestForFunnel;
    }
}
