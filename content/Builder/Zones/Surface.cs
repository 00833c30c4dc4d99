namespace Builder.Zones;

/// <summary>What lies over the bare ground at one point, each from 0 to 1; nothing grows where it is <paramref name="Barren"/>.</summary>
record struct Surface(float Earth, float Cobbles, float Flagstones, float Wheat, float Barren, float Snow)
{
    public readonly float Paved => MathF.Max(Cobbles, Flagstones);
}
