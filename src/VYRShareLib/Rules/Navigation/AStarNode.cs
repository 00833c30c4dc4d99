namespace VYRShareLib;

/// <summary>A piece of the ground.</summary>
public class AStarNode(int nodeIndex)
{
    public int nodeIndex = nodeIndex;
}
