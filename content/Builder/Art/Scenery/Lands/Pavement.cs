namespace Builder.Art.Scenery;

/// <summary>The brightness of a paved ground, with its slabs and the joints between them.</summary>
static class Pavement
{
    public static float At(float x, float z, float wide, float deep)
    {
        float column = x / wide, row = z / deep;
        var joint = MathF.Min(MathF.Abs(column - MathF.Round(column)) * wide, MathF.Abs(row - MathF.Round(row)) * deep);
        // The farther away a joint is, the softer are its edges.
        return float.Lerp(.74f, 1, Air.Smooth(.02f, .05f + z * .003f, joint)) * (.88f + Noise.Cell((int)MathF.Floor(column), (int)MathF.Floor(row), 8) * .2f);
    }
}
