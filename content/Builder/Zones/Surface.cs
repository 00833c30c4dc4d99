namespace Builder.Zones;

/// <summary>Fractions of the materials on the ground at a vertex, 0 to 1. Nothing grows on the fraction <paramref name="Barren"/>: snow, scree and raked sand.</summary>
record struct Surface(float Earth, float Cobbles, float Flagstones, float Wheat, float Barren, float Snow)
{
    public readonly float Paved => MathF.Max(Cobbles, Flagstones);
}
