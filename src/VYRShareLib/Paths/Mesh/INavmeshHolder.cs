namespace VYRShareLib;

/// <summary>Holds the vertices of a navmesh, to which its nodes refer by index.</summary>
public interface INavmeshHolder
{
    Int3 GetVertex(int i);
}
