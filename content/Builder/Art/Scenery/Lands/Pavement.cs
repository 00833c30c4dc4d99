namespace Builder.Art.Scenery;

/// <summary>How bright the slabs of a paved ground are, and the joints between them.</summary>
static class Pavement
{
    public static float At(float x, float z, float wide, float deep)
    {
        float column = x / wide, row = z / deep;
        bool isJoint = MathF.Abs(column - MathF.Round(column)) * wide < .04f || MathF.Abs(row - MathF.Round(row)) * deep < .04f;
        return (isJoint ? .74f : 1) * (.88f + Noise.Cell((int)MathF.Floor(column), (int)MathF.Floor(row), 8) * .2f);
    }
}
