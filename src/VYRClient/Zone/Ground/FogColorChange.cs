using Engine;

namespace VYRClient;

/// <summary>Blends the fog's colour between two colours, back and forth.</summary>
public class FogColorChange : Component, IEachFrame
{
    /// <summary>Seconds in which the colour changes and returns; 0 stops the changes.</summary>
    public float dayTime;
    public Color color1, color2;
    public float day;

    public void EachFrame()
    {
        if (dayTime <= 0)
            return;
        day += Clock.Delta;
        if (day > dayTime)
            day -= dayTime;
        // Blends from color1 at the start of the cycle to color2 in the middle, and back.
        RenderSettings.FogColor = Color.Lerp(color2, color1, MathF.Min(1, MathF.Abs(2 * day / dayTime - 1)));
    }
}
