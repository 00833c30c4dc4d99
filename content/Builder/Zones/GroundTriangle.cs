using VYRShareLib;

namespace Builder.Zones;

/// <summary>A triangle of a navigation mesh with its neighbours.</summary>
sealed class GroundTriangle(int a, int b, int c, GroundPiece piece)
{
    public readonly int[] Corners = [a, b, c];
    public readonly int Topography = piece.Topography, Gate = piece.Gate;
    public readonly List<GroundTriangle> Neighbours = [];
    public GroundPoint Centre;

    /// <summary>Its place in the file, and the region of ground that a walker can reach from it without a gate.</summary>
    public int Index, Region;

    public bool IsDry => Topography is not (AStarNode.topographyWater or AStarNode.topographyCanyon);

    /// <summary>Walkers change the level only on slopes.</summary>
    public bool LeadsWalkersTo(GroundTriangle other) => IsDry && other.IsDry
        && (Topography == other.Topography || Topography == AStarNode.topographySlope || other.Topography == AStarNode.topographySlope);
}
