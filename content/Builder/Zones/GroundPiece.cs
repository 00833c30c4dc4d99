namespace Builder.Zones;

/// <summary>A convex piece of ground, all of one kind.</summary>
/// <param name="Topography">Number of the ground level, or <c>AStarNode</c>'s constant for water, canyon or slope.</param>
/// <param name="Gate">Id of the gate that must be open to enter; 0 for none.</param>
sealed record GroundPiece(GroundPoint[] Outline, int Topography = 0, int Gate = 0);
