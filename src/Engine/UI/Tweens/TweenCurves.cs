namespace Engine;

public static class TweenCurves
{
    /// <summary>The fraction of the change at a fraction of the time.</summary>
    public static float At(this TweenCurve curve, float time) => curve switch
    {
        TweenCurve.EaseIn => time * time,
        TweenCurve.EaseOut => 1 - (1 - time) * (1 - time),
        TweenCurve.EaseInOut => time * time * (3 - 2 * time),
        TweenCurve.Overshoot => 1 + 2.2f * MathF.Pow(time - 1, 3) + 1.2f * (time - 1) * (time - 1),
        TweenCurve.Bounce => Bounce(time),
        _ => time,
    };

    static float Bounce(float time)
    {
        const float width = 2.75f, height = 7.5625f;
        if (time < 1 / width)
            return height * time * time;
        if (time < 2 / width)
        {
            time -= 1.5f / width;
            return height * time * time + 0.75f;
        }
        if (time < 2.5f / width)
        {
            time -= 2.25f / width;
            return height * time * time + 0.9375f;
        }
        time -= 2.625f / width;
        return height * time * time + 0.984375f;
    }
}
