namespace Builder.Art.Scenery;

/// <summary>How bright the slabs of a paved ground are, and the joints between them.</summary>
static class Pavement
{
    public static float At(float x, float z, float wide, float deep)
    {
        float column = x / wide, row = z / deep;
        var joint = MathF.Min(MathF.Abs(column - MathF.Round(column)) * wide, MathF.Abs(row - MathF.Round(row)) * deep);
        // What is far shows its joints as a breath of shade.
        return float.Lerp(.74f, 1, Air.Smooth(.02f, .05f + z * .003f, joint)) * (.88f + Noise.Cell((int)MathF.Floor(column), (int)MathF.Floor(row), 8) * .2f);
    }
}
