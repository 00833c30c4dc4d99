/*
 * Builds Skia paths from SVG data, basic forms and combinations of other paths. Most forms pass
 * through Build or Polygon, which detach a finished path from a temporary builder; Together and
 * Without use Skia's path operations instead. Coordinates follow the canvas, with y growing
 * downwards.
 */
using SkiaSharp;

namespace Builder.Art;

/// <summary>Creates paths. Free forms are written as SVG path data, which drawing programs can show.</summary>
static class Shapes
{
    /// <summary>
    /// The parser returns null for text it cannot read, which becomes an exception here.
    /// </summary>
    public static SKPath Path(string data) =>
        SKPath.ParseSvgPathData(data) ?? throw new FormatException($"\"{data}\" is no path");

    public static SKPath Path(PathData data) => Path(data.Take());

    public static SKPath Box(float x, float y, float width, float height, float round = 0) =>
        Build(path => path.AddRoundRect(SKRect.Create(x, y, width, height), round, round, SKPathDirection.Clockwise));

    public static SKPath Disc(float x, float y, float radius) => Oval(x, y, radius, radius);

    public static SKPath Oval(float x, float y, float radiusX, float radiusY) =>
        Build(path => path.AddOval(new SKRect(x - radiusX, y - radiusY, x + radiusX, y + radiusY), SKPathDirection.Clockwise));

    /// <summary>
    /// The circles run in opposite directions, so their windings cancel inside the inner one and
    /// leave a hole. With equal directions the ring would be a full disc.
    /// </summary>
    public static SKPath Ring(float x, float y, float outer, float inner) => Build(path =>
    {
        path.AddCircle(x, y, outer, SKPathDirection.Clockwise);
        path.AddCircle(x, y, inner, SKPathDirection.CounterClockwise);
    });

    /// <param name="start">Degrees clockwise from the right.</param>
    /// <param name="sweep">Length in degrees.</param>
    public static SKPath Arc(float x, float y, float radius, float start, float sweep) =>
        Build(path => path.AddArc(new SKRect(x - radius, y - radius, x + radius, y + radius), start, sweep));

    public static SKPath Diamond(float x, float y, float width, float height) =>
        Polygon([new(x, y - height / 2), new(x + width / 2, y), new(x, y + height / 2), new(x - width / 2, y)]);

    public static SKPath Polygon(ReadOnlySpan<SKPoint> corners)
    {
        using var path = new SKPathBuilder();
        path.AddPoly(corners, true);
        return path.Detach();
    }

    /// <summary>
    /// Outer and inner corners alternate every 180 / rays degrees, 36 for five rays. The -90 puts
    /// the first ray at the top, and a positive turn moves it clockwise.
    /// </summary>
    public static SKPath Star(float x, float y, int rays, float outer, float inner, float turn = 0)
    {
        var corners = new SKPoint[rays * 2];
        for (var i = 0; i < corners.Length; i++)
        {
            float angle = (turn - 90 + i * 180f / rays) * MathF.PI / 180, radius = i % 2 == 0 ? outer : inner;
            corners[i] = new(x + MathF.Cos(angle) * radius, y + MathF.Sin(angle) * radius);
        }
        return Polygon(corners);
    }

    /// <summary>Returns a rectangle that reaches 60 units beyond a shape's bounds, with the shape cut out.</summary>
    public static SKPath Around(SKPath shape)
    {
        var bounds = shape.Bounds;
        bounds.Inflate(60, 60);
        return Build(path =>
        {
            // Even-odd filling cuts the shape out whichever way its outline runs.
            path.FillType = SKPathFillType.EvenOdd;
            path.AddRect(bounds, SKPathDirection.Clockwise);
            path.AddPath(shape, SKPathAddMode.Append);
        });
    }

    /// <summary>
    /// Needs at least one shape. A single one comes back as the same object, not as a copy.
    /// </summary>
    public static SKPath Together(params SKPath[] shapes)
    {
        var all = shapes[0];
        foreach (var shape in shapes[1..])
            all = all.Op(shape, SKPathOp.Union);
        return all;
    }

    public static SKPath Without(this SKPath shape, SKPath hole) => shape.Op(hole, SKPathOp.Difference);

    public static SKPath Placed(this SKPath shape, float x, float y, float scale = 1, float degrees = 0)
    {
        // The last matrix acts first: the shape is scaled, then turned about its own origin, then
        // moved. With scale 2, 90 degrees and a move to (100, 50), the point (10, 0) becomes (20,
        // 0), (0, 20) and finally (100, 70).
        var matrix = SKMatrix.CreateTranslation(x, y).PreConcat(SKMatrix.CreateRotationDegrees(degrees)).PreConcat(SKMatrix.CreateScale(scale, scale));
        // Keeps the fill type, without which a shape from Around could lose its hole.
        return Build(path => path.AddPath(shape, in matrix, SKPathAddMode.Append), shape.FillType);
    }

    /// <summary>Returns a shape together with its mirror image at the vertical line <paramref name="x"/>.</summary>
    public static SKPath Mirrored(this SKPath shape, float x)
    {
        // Scales by -1 about x: with x = 50, a point at 30 lands at 70.
        var matrix = SKMatrix.CreateScale(-1, 1, x, 0);
        return Together(shape, Build(path => path.AddPath(shape, in matrix, SKPathAddMode.Append)));
    }

    /// <summary>
    /// Sets the fill type before calling draw, so that draw can still change it, as Around does.
    /// </summary>
    static SKPath Build(Action<SKPathBuilder> draw, SKPathFillType fill = SKPathFillType.Winding)
    {
        using var path = new SKPathBuilder { FillType = fill };
        draw(path);
        return path.Detach();
    }
}
