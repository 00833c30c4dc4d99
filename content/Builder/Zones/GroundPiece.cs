namespace Builder.Zones;

/// <summary>An even piece of ground: a convex outline that goes round clockwise, seen from above.</summary>
/// <param name="Topography">The level of the ground, or water, canyon or slope.</param>
/// <param name="Gate">The gate that has to be open, 0 for none.</param>
sealed record GroundPiece(GroundPoint[] Outline, int Topography = 0, int Gate = 0);
