namespace Builder.Zones;

/// <summary>Fractions of the ground's materials at a vertex, 0 to 1. No grass grows on <paramref name="Barren"/> ground.</summary>
record struct Surface(float Earth, float Cobbles, float Flagstones, float Wheat, float Barren, float Snow)
{
    public readonly float Paved => MathF.Max(Cobbles, Flagstones);
}
