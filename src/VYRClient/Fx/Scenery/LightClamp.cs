using Engine;

namespace VYRClient;

/// <summary>Pulses the colour and intensity of the light on its object.</summary>
public class LightClamp : Component, IEachFrame
{
    public float duration = 1;
    public Color color0 = Color.White, color1 = Color.Black;

    /// <summary>Maximum intensity of the light, not a speed.</summary>
    public float velocity = 1;

    Light? lt;

    public void EachFrame()
    {
        if (lt == null || duration <= 0)
            return;
        var rounds = Clock.Time / duration;
        // Rises from 0 to 1, then falls back to 0.
        var blend = 1 - MathF.Abs(rounds % 2 - 1);
        lt.Color = Color.Lerp(color0, color1, blend);
        var maxIntensity = velocity; // not a speed, despite its name
        lt.Intensity = (MathF.Cos(rounds * MathF.Tau) * 0.5f + 0.5f) * maxIntensity;
    }

    protected override void OnStart() => lt = GetComponent<Light>();
}
