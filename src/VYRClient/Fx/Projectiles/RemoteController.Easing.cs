/*
 * Supplies the curves that shape a projectile's path over time. A caller picks a function by its
 * number through Ease, and Missile then passes three of them, one for each axis, to the vector
 * overload on each frame. The functions turn the elapsed time into a progress with Progress or one
 * of its two variants, bend that with a power, a sine, an exponential or a circle, and scale the
 * result by the distance. They keep no state, so the target or the duration may change between two
 * calls.
 */
using System.Numerics;
using VYRShareLib;

namespace VYRClient;

// Easing functions. After the duration, the value no longer changes.
public partial class RemoteController
{
    /// <summary>Returns the eased value between <c>start</c> and <c>start + distance</c>.</summary>
    public delegate float Function(float start, float distance, float elapsedTime, float duration);

    /// <summary>
    /// The sine curves use a quarter wave (HalfPi) to ease at one end, and a half wave (Pi) to ease
    /// at both.
    /// </summary>
    const float HalfPi = 1.5707964f, Pi = 3.1415927f;

    /// <summary>Easing functions, indexed by <see cref="EaseType"/>.</summary>
    static readonly Function[] Functions =
    [
        Linear, EaseInQuad, EaseOutQuad, EaseInOutQuad, EaseInCubic, EaseOutCubic, EaseInOutCubic, EaseInQuart, EaseOutQuart, EaseInOutQuart, EaseInQuint,
        EaseOutQuint, EaseInOutQuint, EaseInSine, EaseOutSine, EaseInOutSine, EaseInExpo, EaseOutExpo, EaseInOutExpo, EaseInCirc, EaseOutCirc, EaseInOutCirc,
    ];

    /// <summary>
    /// The type is the position in Functions, so the order of that array must match the numbers of
    /// EaseType. Numbers outside the array give null, which EaseOf replaces with Linear. Numbers
    /// from a table lose their fraction first, so 3.9 selects entry 3.
    /// </summary>
    public static Function? Ease(EaseType type) => (int)type >= 0 && (int)type < Functions.Length ? Functions[(int)type] : null;

    /// <summary>Returns the easing function for a number from a table.</summary>
    public static Function? Ease(float type) => Ease((EaseType)(int)type);

    /// <summary>
    /// Uses one curve for all three axes, so the path stays a straight line and only the speed
    /// along it varies. Different curves for each axis bend the path.
    /// </summary>
    [PublicAPI]
    public static Vector3 Ease(Function ease, Vector3 start, Vector3 distance, float elapsedTime, float duration) => new(
        ease(start.X, distance.X, elapsedTime, duration),
        ease(start.Y, distance.Y, elapsedTime, duration),
        ease(start.Z, distance.Z, elapsedTime, duration));

    /// <param name="eases">one easing function for each axis</param>
    public static Vector3 Ease(Function[] eases, Vector3 start, Vector3 distance, float elapsedTime, float duration) => new(
        eases[0](start.X, distance.X, elapsedTime, duration),
        eases[1](start.Y, distance.Y, elapsedTime, duration),
        eases[2](start.Z, distance.Z, elapsedTime, duration));

    /// <summary>Returns the progress from 0 to 1. Always 1 if the duration is 0.</summary>
    static float Progress(float elapsed, float duration) => elapsed >= duration ? 1 : elapsed / duration;

    /// <summary>Returns the progress as a value from -1 at the start to 0 at the end.</summary>
    static float ProgressFromEnd(float elapsed, float duration) => Progress(elapsed, duration) - 1;

    /// <summary>Returns the progress from 0 to 2, because ease-in-out functions have two halves.</summary>
    static float DoubleProgress(float elapsed, float duration) => Progress(elapsed, duration) * 2;

    static float Linear(float start, float distance, float elapsed, float duration) => start + distance * Progress(elapsed, duration);

    static float EaseInQuad(float start, float distance, float elapsed, float duration) => start + distance * Square(Progress(elapsed, duration));
    /// <summary>
    /// The square falls from 1 to 0, so the bracket runs from 0 to -1 and has to be subtracted. At
    /// half time it is 0.25 - 1, which gives 75 % of the distance.
    /// </summary>
    static float EaseOutQuad(float start, float distance, float elapsed, float duration) => start - distance * (Square(ProgressFromEnd(elapsed, duration)) - 1);
    static float EaseInOutQuad(float start, float distance, float elapsed, float duration)
    {
        var doubled = DoubleProgress(elapsed, duration);
        // Each half covers half of the distance. In the second, doubled - 2 runs from -1 to 0.
        // Where they meet, doubled is 1 and the bracket is 1 - 2 = -1, so the value is start +
        // distance / 2 without a jump.
        return doubled < 1 ? start + distance / 2 * Square(doubled) : start - distance / 2 * (Square(doubled - 2) - 2);
    }

    static float EaseInCubic(float start, float distance, float elapsed, float duration) => start + distance * Cube(Progress(elapsed, duration));
    /// <summary>
    /// Adds where the quadratic version subtracts, because a cube keeps the minus sign of
    /// ProgressFromEnd. At half time: -0.125 + 1 = 0.875.
    /// </summary>
    static float EaseOutCubic(float start, float distance, float elapsed, float duration) => start + distance * (Cube(ProgressFromEnd(elapsed, duration)) + 1);
    static float EaseInOutCubic(float start, float distance, float elapsed, float duration)
    {
        var doubled = DoubleProgress(elapsed, duration);
        return doubled < 1 ? start + distance / 2 * Cube(doubled) : start + distance / 2 * (Cube(doubled - 2) + 2);
    }

    static float EaseInQuart(float start, float distance, float elapsed, float duration) => start + distance * Fourth(Progress(elapsed, duration));
    static float EaseOutQuart(float start, float distance, float elapsed, float duration) => start - distance * (Fourth(ProgressFromEnd(elapsed, duration)) - 1);
    static float EaseInOutQuart(float start, float distance, float elapsed, float duration)
    {
        var doubled = DoubleProgress(elapsed, duration);
        return doubled < 1 ? start + distance / 2 * Fourth(doubled) : start - distance / 2 * (Fourth(doubled - 2) - 2);
    }

    static float EaseInQuint(float start, float distance, float elapsed, float duration) => start + distance * Fifth(Progress(elapsed, duration));
    static float EaseOutQuint(float start, float distance, float elapsed, float duration) => start + distance * (Fifth(ProgressFromEnd(elapsed, duration)) + 1);
    static float EaseInOutQuint(float start, float distance, float elapsed, float duration)
    {
        var doubled = DoubleProgress(elapsed, duration);
        return doubled < 1 ? start + distance / 2 * Fifth(doubled) : start + distance / 2 * (Fifth(doubled - 2) + 2);
    }

    /// <summary>
    /// The cosine falls from 1 to 0, so the part taken off the full distance shrinks. At half time
    /// about 29 % is covered.
    /// </summary>
    static float EaseInSine(float start, float distance, float elapsed, float duration) => start + distance - distance * MathF.Cos(Progress(elapsed, duration) * HalfPi);
    static float EaseOutSine(float start, float distance, float elapsed, float duration) => start + distance * MathF.Sin(Progress(elapsed, duration) * HalfPi);
    static float EaseInOutSine(float start, float distance, float elapsed, float duration) => start - distance / 2 * (MathF.Cos(Progress(elapsed, duration) * Pi) - 1);

    // Exponential easing misses its ends by up to 0.1 % of the distance.
    static float EaseInExpo(float start, float distance, float elapsed, float duration) => start + distance * MathF.Pow(2, 10 * ProgressFromEnd(elapsed, duration));
    /// <summary>
    /// Exact at the start, but ends at 1 - 1/1024 of the distance. Missile closes such a gap by
    /// setting the end position after its loop.
    /// </summary>
    static float EaseOutExpo(float start, float distance, float elapsed, float duration) => start + distance * (1 - MathF.Pow(2, -10 * Progress(elapsed, duration)));
    static float EaseInOutExpo(float start, float distance, float elapsed, float duration)
    {
        var doubled = DoubleProgress(elapsed, duration);
        return doubled < 1 ? start + distance / 2 * MathF.Pow(2, 10 * (doubled - 1)) : start + distance / 2 * (2 - MathF.Pow(2, -10 * (doubled - 1)));
    }

    /// <summary>
    /// Needs a progress of at most 1, as Progress ensures. A larger one would make the root's
    /// operand negative and the position NaN.
    /// </summary>
    static float EaseInCirc(float start, float distance, float elapsed, float duration) => start - distance * (MathF.Sqrt(1 - Square(Progress(elapsed, duration))) - 1);
    static float EaseOutCirc(float start, float distance, float elapsed, float duration) => start + distance * MathF.Sqrt(1 - Square(ProgressFromEnd(elapsed, duration)));
    static float EaseInOutCirc(float start, float distance, float elapsed, float duration)
    {
        var doubled = DoubleProgress(elapsed, duration);
        return doubled < 1 ? start - distance / 2 * (MathF.Sqrt(1 - Square(doubled)) - 1) : start + distance / 2 * (MathF.Sqrt(1 - Square(doubled - 2)) + 1);
    }

    static float Square(float x) => x * x;
    static float Cube(float x) => x * x * x;
    static float Fourth(float x) => Square(x * x);
    /// <summary>
    /// Odd powers keep the sign of x and even ones drop it. The ease-out formulas rely on this when
    /// they add or subtract.
    /// </summary>
    static float Fifth(float x) => Fourth(x) * x;
}
