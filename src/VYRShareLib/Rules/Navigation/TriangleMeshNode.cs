namespace VYRShareLib;

/// <summary>A triangle of the ground by the numbers of its corners.</summary>
public class TriangleMeshNode(int nodeIndex, int v0, int v1, int v2) : AStarNode(nodeIndex)
{
    public int v0 = v0;
    public int v1 = v1;
    public int v2 = v2;
}
