/*
 * Makes up the road graph that Quillmarks.GenerateLineNodes builds, where each node is a bare
 * point without vertices, reached only through its connections.
 */
using System.Numerics;
using VYRShareLib.Pathfinding;
using Path = VYRShareLib.Pathfinding.Path;

namespace VYRShareLib;

/// <summary>A road point of a zone.</summary>
public class LineNode : AStarNode
{
    public LineNode(int nodeIndex) : base(nodeIndex) => Area = 1;

    public override void Open(Path path, PathNode pathNode, PathHandler handler) => OpenConnections(path, pathNode, handler);
    public override int GetVertexCount() => 0;
    public override Int3 GetVertex(INavmeshHolder holder, int i) => Int3.zero;
    public override Vector3 ClosestPointOnNode(INavmeshHolder holder, Vector3 p) => (Vector3)position;
    /// <summary>
    /// Keeps the height of the point, so callers get it unflattened.
    /// </summary>
    public override Vector3 ClosestPointOnNodeXZ(INavmeshHolder holder, Vector3 p) => (Vector3)position;
    /// <summary>
    /// Needs an exact match, height included; epsilon has no effect.
    /// </summary>
    public override bool ContainsPoint(INavmeshHolder holder, Vector3 p, float epsilon) => p == (Vector3)position;
}
