using VYRShareLib;

namespace Builder.Zones;

/// <summary>A triangle of a navmesh with its neighbours.</summary>
sealed class GroundTriangle(int a, int b, int c, GroundPiece piece)
{
    /// <summary>Indices into <see cref="GroundMesh.Vertices"/>.</summary>
    public readonly int[] Corners = [a, b, c];
    public readonly int Topography = piece.Topography, Gate = piece.Gate;
    public readonly List<GroundTriangle> Neighbours = [];
    public GroundPoint Centre;

    /// <summary>Index among the triangles of the navmesh.</summary>
    public int Index;

    /// <summary>Id of the triangle's region, from 1; 0 until <see cref="GroundMesh"/> assigns it.</summary>
    public int Region;

    public bool IsDry => Topography is not (AStarNode.topographyWater or AStarNode.topographyCanyon);

    /// <summary>Whether walkers can enter a neighbour. Between ground levels, one of the triangles must be a slope.</summary>
    public bool LeadsWalkersTo(GroundTriangle other)
    {
        if (!IsDry || !other.IsDry)
            return false;
        return Topography == other.Topography || Topography == AStarNode.topographySlope || other.Topography == AStarNode.topographySlope;
    }
}
