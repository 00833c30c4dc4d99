namespace Builder.Zones;

/// <summary>A piece of ground of one kind, with a convex outline that runs clockwise as seen from above.</summary>
/// <param name="Topography">Number of the ground level, such as an upper floor, or one of <c>AStarNode</c>'s constants for water, canyon and slope.</param>
/// <param name="Gate">Id of the gate that must be open before characters can enter; 0 for none.</param>
sealed record GroundPiece(GroundPoint[] Outline, int Topography = 0, int Gate = 0);
