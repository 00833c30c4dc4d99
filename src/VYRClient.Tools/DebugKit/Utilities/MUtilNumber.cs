namespace M;

public static class MUtilNumber
{
    [PublicAPI] public static bool FloatsEqual(float a, float b, float epsilon = 0.001f) => Math.Abs(a - b) < epsilon;
}
