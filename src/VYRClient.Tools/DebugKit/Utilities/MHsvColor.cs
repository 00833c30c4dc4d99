namespace M;

/// <summary>The hue in degrees, saturation and value from 0 to 1.</summary>
public record struct MHsvColor(double H, double S, double V)
{
    public override readonly string ToString() => $"{{{H},{S},{V}}}";
}
