/*
 * Evaluates a CompareMethod with the first number on the left, so Less holds for 2 and 3; a value
 * outside the enum always holds.
 */
namespace Engine;

public static class CompareMethods
{
    /// <param name="tolerance">allowed difference, for <see cref="CompareMethod.Equal"/> only</param>
    public static bool Holds(this CompareMethod method, double a, double b, double tolerance = 0) => method switch
    {
        CompareMethod.Equal => Math.Abs(a - b) <= tolerance,
        CompareMethod.Greater => a > b,
        CompareMethod.Less => a < b,
        CompareMethod.GreaterOrEqual => a >= b,
        CompareMethod.LessOrEqual => a <= b,
        _ => true,
    };
}
