/*
 * Turns a volume in decibels into a linear factor: 0 gives 1, -20 gives 0.1, and -80 or less gives
 * 0.
 */
namespace Engine;

public sealed class AudioGroup(string name)
{
    const float Silence = -80;

    public string Name { get; } = name;
    public float Decibels { get; set; }
    public float Gain => Decibels <= Silence ? 0 : MathF.Pow(10, Decibels / 20);
}
