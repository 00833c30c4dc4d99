namespace Engine;

public static class TweenCurves
{
    /// <summary>Returns the fraction of the change that is complete at a fraction of the time.</summary>
    public static float At(this TweenCurve curve, float time) => curve switch
    {
        TweenCurve.EaseIn => time * time,
        TweenCurve.EaseOut => 1 - (1 - time) * (1 - time),
        TweenCurve.EaseInOut => time * time * (3 - 2 * time),
        TweenCurve.Overshoot => 1 + 2.2f * MathF.Pow(time - 1, 3) + 1.2f * (time - 1) * (time - 1),
        TweenCurve.Bounce => Bounce(time),
        _ => time,
    };

    /// <summary>Goes to 1 like a ball that falls, and then bounces three times, each time to a quarter of the height.</summary>
    static float Bounce(float time)
    {
        // In this unit of time, the fall and the bounces are pieces of the same parabola.
        var x = time * 2.75f;
        if (x < 1)
            return x * x;
        if (x < 2)
            return (x - 1.5f) * (x - 1.5f) + 0.75f;
        if (x < 2.5f)
            return (x - 2.25f) * (x - 2.25f) + 0.9375f;
        return (x - 2.625f) * (x - 2.625f) + 0.984375f;
    }
}
