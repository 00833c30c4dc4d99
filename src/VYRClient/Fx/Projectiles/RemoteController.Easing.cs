using System.Numerics;
using VYRShareLib;

namespace VYRClient;

/// <summary>Easing functions. After the duration they stay at the end value.</summary>
public partial class RemoteController
{
    /// <summary>Returns the eased value between <c>start</c> and <c>start + distance</c>.</summary>
    public delegate float Function(float start, float distance, float elapsedTime, float duration);

    const float HalfPi = 1.5707964f, Pi = 3.1415927f;

    /// <summary>Indexed by <see cref="EaseType"/>.</summary>
    static readonly Function[] Functions =
    [
        Linear, EaseInQuad, EaseOutQuad, EaseInOutQuad, EaseInCubic, EaseOutCubic, EaseInOutCubic, EaseInQuart, EaseOutQuart, EaseInOutQuart, EaseInQuint,
        EaseOutQuint, EaseInOutQuint, EaseInSine, EaseOutSine, EaseInOutSine, EaseInExpo, EaseOutExpo, EaseInOutExpo, EaseInCirc, EaseOutCirc, EaseInOutCirc,
    ];

    /// <summary>Returns an easing function, or null for an unknown type.</summary>
    public static Function? Ease(EaseType type) => (int)type >= 0 && (int)type < Functions.Length ? Functions[(int)type] : null;

    /// <summary>Returns the easing function for a type that a table holds as a number. Decimals are cut off.</summary>
    public static Function? Ease(float type) => Ease((EaseType)(int)type);

    public static Vector3 Ease(Function ease, Vector3 start, Vector3 distance, float elapsedTime, float duration) => new(
        ease(start.X, distance.X, elapsedTime, duration),
        ease(start.Y, distance.Y, elapsedTime, duration),
        ease(start.Z, distance.Z, elapsedTime, duration));

    /// <param name="eases">one for each axis</param>
    public static Vector3 Ease(Function[] eases, Vector3 start, Vector3 distance, float elapsedTime, float duration) => new(
        eases[0](start.X, distance.X, elapsedTime, duration),
        eases[1](start.Y, distance.Y, elapsedTime, duration),
        eases[2](start.Z, distance.Z, elapsedTime, duration));

    /// <summary>Returns the progress from 0 to 1. Always 1 if the duration is 0.</summary>
    static float Progress(float e, float d) => e >= d ? 1 : e / d;

    /// <summary>Returns the progress from -1 to 0, for functions that slow down.</summary>
    static float ProgressFromEnd(float e, float d) => Progress(e, d) - 1;

    /// <summary>Returns the progress from 0 to 2: functions speed up below 1, and slow down above it.</summary>
    static float DoubleProgress(float e, float d) => Progress(e, d) * 2;

    static float Linear(float s, float c, float e, float d) => s + c * Progress(e, d);

    static float EaseInQuad(float s, float c, float e, float d) => s + c * Square(Progress(e, d));
    static float EaseOutQuad(float s, float c, float e, float d) => s - c * (Square(ProgressFromEnd(e, d)) - 1);
    static float EaseInOutQuad(float s, float c, float e, float d)
    {
        var h = DoubleProgress(e, d);
        return h < 1 ? s + c / 2 * Square(h) : s - c / 2 * (Square(h - 2) - 2);
    }

    static float EaseInCubic(float s, float c, float e, float d) => s + c * Cube(Progress(e, d));
    static float EaseOutCubic(float s, float c, float e, float d) => s + c * (Cube(ProgressFromEnd(e, d)) + 1);
    static float EaseInOutCubic(float s, float c, float e, float d)
    {
        var h = DoubleProgress(e, d);
        return h < 1 ? s + c / 2 * Cube(h) : s + c / 2 * (Cube(h - 2) + 2);
    }

    static float EaseInQuart(float s, float c, float e, float d) => s + c * Fourth(Progress(e, d));
    static float EaseOutQuart(float s, float c, float e, float d) => s - c * (Fourth(ProgressFromEnd(e, d)) - 1);
    static float EaseInOutQuart(float s, float c, float e, float d)
    {
        var h = DoubleProgress(e, d);
        return h < 1 ? s + c / 2 * Fourth(h) : s - c / 2 * (Fourth(h - 2) - 2);
    }

    static float EaseInQuint(float s, float c, float e, float d) => s + c * Fifth(Progress(e, d));
    static float EaseOutQuint(float s, float c, float e, float d) => s + c * (Fifth(ProgressFromEnd(e, d)) + 1);
    static float EaseInOutQuint(float s, float c, float e, float d)
    {
        var h = DoubleProgress(e, d);
        return h < 1 ? s + c / 2 * Fifth(h) : s + c / 2 * (Fifth(h - 2) + 2);
    }

    static float EaseInSine(float s, float c, float e, float d) => s + c - c * MathF.Cos(Progress(e, d) * HalfPi);
    static float EaseOutSine(float s, float c, float e, float d) => s + c * MathF.Sin(Progress(e, d) * HalfPi);
    static float EaseInOutSine(float s, float c, float e, float d) => s - c / 2 * (MathF.Cos(Progress(e, d) * Pi) - 1);

    // The three Expo functions do not reach their start or end values exactly.
    static float EaseInExpo(float s, float c, float e, float d) => s + c * MathF.Pow(2, 10 * ProgressFromEnd(e, d));
    static float EaseOutExpo(float s, float c, float e, float d) => s + c * (1 - MathF.Pow(2, -10 * Progress(e, d)));
    static float EaseInOutExpo(float s, float c, float e, float d)
    {
        var h = DoubleProgress(e, d);
        return h < 1 ? s + c / 2 * MathF.Pow(2, 10 * (h - 1)) : s + c / 2 * (2 - MathF.Pow(2, -10 * (h - 1)));
    }

    static float EaseInCirc(float s, float c, float e, float d) => s - c * (MathF.Sqrt(1 - Square(Progress(e, d))) - 1);
    static float EaseOutCirc(float s, float c, float e, float d) => s + c * MathF.Sqrt(1 - Square(ProgressFromEnd(e, d)));
    static float EaseInOutCirc(float s, float c, float e, float d)
    {
        var h = DoubleProgress(e, d);
        return h < 1 ? s - c / 2 * (MathF.Sqrt(1 - Square(h)) - 1) : s + c / 2 * (MathF.Sqrt(1 - Square(h - 2)) + 1);
    }

    static float Square(float x) => x * x;
    static float Cube(float x) => x * x * x;
    static float Fourth(float x) => Square(x * x);
    static float Fifth(float x) => Fourth(x) * x;
}
