namespace VYRShareLib;

/// <summary>Knows the corners to which the nodes of a navigation mesh refer.</summary>
public interface INavmeshHolder
{
    Int3 GetVertex(int i);
}
