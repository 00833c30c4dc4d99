namespace Builder.Art.Scenery;

/// <summary>Computes the brightness of paved ground: slabs with dark joints between them.</summary>
static class Pavement
{
    /// <summary>Returns the brightness of the paving at a position, as a factor for its colour.</summary>
    /// <param name="wide">Width of a slab.</param>
    /// <param name="deep">Length of a slab, away from the viewer.</param>
    public static float At(float x, float z, float wide, float deep)
    {
        float column = x / wide, row = z / deep;
        var joint = MathF.Min(MathF.Abs(column - MathF.Round(column)) * wide, MathF.Abs(row - MathF.Round(row)) * deep);
        // Softens the joints in the distance, and varies the brightness of the slabs.
        return float.Lerp(.74f, 1, Air.Smooth(.02f, .05f + z * .003f, joint)) * (.88f + Noise.Cell((int)MathF.Floor(column), (int)MathF.Floor(row), seed: 8) * .2f);
    }
}
