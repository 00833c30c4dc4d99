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

    /// <summary>Index in the file.</summary>
    public int Index;

    /// <summary>
    /// Id of the connected region to which the triangle belongs, from 1; 0 until it is known. Without passing a gate,
    /// walkers reach all of a region on land, and flyers all of one over water.
    /// </summary>
    public int Region;

    public bool IsDry => Topography is not (AStarNode.topographyWater or AStarNode.topographyCanyon);

    /// <summary>Whether walkers can go on to a neighbour: they change the level only on slopes.</summary>
    public bool LeadsWalkersTo(GroundTriangle other)
    {
        if (!IsDry || !other.IsDry)
            return false;
        return Topography == other.Topography || Topography == AStarNode.topographySlope || other.Topography == AStarNode.topographySlope;
    }
}
