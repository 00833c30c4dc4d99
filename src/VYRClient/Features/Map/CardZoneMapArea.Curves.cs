using System.Numerics;

namespace VYRClient;

// Bézier curves for round outlines. Lengths are measured in X and Y only.
public partial class CardZoneMapArea
{
    const int Chords = 10;

    [PublicAPI]
    public static float _bezier_point(float t, float start, float control1, float control2, float end) =>
        (1 - t) * (1 - t) * (1 - t) * start + 3 * (1 - t) * (1 - t) * t * control1 + 3 * (1 - t) * t * t * control2 + t * t * t * end;

    [PublicAPI]
    public static Vector3 QuadraticBezier(Vector3 p0, Vector3 p1, Vector3 p2, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return Vector3.Lerp(Vector3.Lerp(p0, p1, t), Vector3.Lerp(p1, p2, t), t);
    }

    [PublicAPI]
    public static Vector3 CubicBezier(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t) =>
        Vector3.Lerp(QuadraticBezier(p0, p1, p2, t), QuadraticBezier(p1, p2, p3, t), Math.Clamp(t, 0, 1));

    /// <summary>Returns the exact length. Can be NaN if the three points are on a line.</summary>
    [PublicAPI]
    public static float QuadraticBezierLength(Vector2 p0, Vector2 p1, Vector2 p2)
    {
        var bend = p0 - 2 * p1 + p2;
        var start = 2 * (p1 - p0);
        var a = 4 * bend.LengthSquared();
        var b = 4 * Vector2.Dot(bend, start);
        var c = start.LengthSquared();
        var rootA = MathF.Sqrt(a);
        var atEnd = 2 * MathF.Sqrt(a + b + c);
        var atStart = 2 * MathF.Sqrt(c);
        var logarithm = MathF.Log((2 * rootA + b / rootA + atEnd) / (b / rootA + atStart));
        return (2 * a * rootA * atEnd + rootA * b * (atEnd - atStart) + (4 * c * a - b * b) * logarithm) / (8 * a * rootA);
    }

    [PublicAPI]
    public static float CubicBezierLength(Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3)
    {
        return Enumerable.Range(0, Chords).Sum(chord => Vector2.Distance(At(chord), At(chord + 1)));

        Vector2 At(float step) => new(_bezier_point(step / Chords, p0.X, p1.X, p2.X, p3.X), _bezier_point(step / Chords, p0.Y, p1.Y, p2.Y, p3.Y));
    }

    /// <summary>Returns a curve's approximate length: for short or nearly straight curves, the length of the control polygon.</summary>
    [PublicAPI]
    public static float CubicBezierLength2(Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3)
    {
        var first = p0 - p1;
        var second = p2 - p1;
        var third = p3 - p2;
        var polygon = first.Length() + second.Length() + third.Length();
        // 0 for two right angles, up to 2 for a straight line.
        var straightness = MathF.Abs(Vector2.Dot(Unit(first), Unit(second))) + MathF.Abs(Vector2.Dot(Unit(second), Unit(third)));
        // Compares the length with a limit from 32 (for right angles) down to 16 (for a straight line).
        var isShort = polygon < (4 - straightness) * 8;
        if (straightness > 1.98f || isShort)
            return polygon;
        // Splits the curve in the middle.
        var h0 = (p0 + p1) / 2;
        var h1 = (p1 + p2) / 2;
        var h2 = (p2 + p3) / 2;
        var left = (h0 + h1) / 2;
        var right = (h1 + h2) / 2;
        var middle = (left + right) / 2;
        return CubicBezierLength(p0, h0, left, middle) + CubicBezierLength(middle, right, h2, p3);

        static Vector2 Unit(Vector2 side) => side == Vector2.Zero ? side : Vector2.Normalize(side);
    }

    /// <summary>Returns points on a closed chain of Bézier curves; null for fewer than four control points.</summary>
    [PublicAPI]
    public static List<Vector3>? SimpleBezierCloseloop(Vector3[] points, float spacing)
    {
        if (points.Length < 4)
            return null;
        List<Vector3> dots = [];
        Vector3[] rest = [.. points, points[0]];
        while (rest.Length > 1)
        {
            var p = rest;
            // Uses quadratic curves for 3 or 5 remaining points, because cubic curves do not fit them.
            var isCubic = rest.Length is not (3 or 5);
            var length = isCubic
                ? CubicBezierLength(p[0].AsVector2(), p[1].AsVector2(), p[2].AsVector2(), p[3].AsVector2())
                : QuadraticBezierLength(p[0].AsVector2(), p[1].AsVector2(), p[2].AsVector2());
            var count = length >= spacing ? (int)(length / spacing) : 0;
            for (float step = 0; step < count; step++)
                dots.Add(isCubic ? CubicBezier(p[0], p[1], p[2], p[3], step / count) : QuadraticBezier(p[0], p[1], p[2], step / count));
            rest = rest[(isCubic ? 3 : 2)..];
        }
        return dots;
    }
}
