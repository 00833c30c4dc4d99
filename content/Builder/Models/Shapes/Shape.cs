using System.Numerics;

namespace Builder.Models;

/// <summary>A solid given by its signed distance function: negative inside, and approximately the distance in metres outside.</summary>
public sealed class Shape(Func<Vector3, float> distance, Bounds bounds)
{
    /// <summary>Maximum edge radius in metres of boxes with flat <see cref="Faces"/>.</summary>
    const float SharpEdge = 0.05f;

    /// <summary>Three quads that fill an octagon, as indices of its corners.</summary>
    static readonly int[][] OctagonQuads = [[0, 1, 2, 3], [0, 3, 4, 7], [4, 5, 6, 7]];

    /// <summary>A box that contains the whole solid.</summary>
    public Bounds Bounds { get; } = bounds;

    /// <summary>The vertices of each flat face. Null for solids that must be meshed with a grid.</summary>
    public Vector3[][]? Faces { get; private init; }

    public float Distance(Vector3 point) => distance(point);

    public static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>Calls <paramref name="side"/> for the right side (1, "R") and the left one (-1, "L").</summary>
    public static void BothSides(Action<float, string> side)
    {
        side(1, "R");
        side(-1, "L");
    }

    /// <summary>A capsule whose radius changes evenly from one end to the other, such as a limb.</summary>
    public static Shape Cone(Vector3 from, Vector3 to, float fromRadius, float toRadius)
    {
        var axis = to - from;
        var perLength = 1 / MathF.Max(axis.LengthSquared(), 1e-9f);
        return new(point =>
        {
            var along = Math.Clamp(Vector3.Dot(point - from, axis) * perLength, 0, 1);
            return (point - from - axis * along).Length() - (fromRadius + (toRadius - fromRadius) * along);
        }, Bounds.Around(from, new(fromRadius)).Union(Bounds.Around(to, new(toRadius))));
    }

    public static Shape Cone(Vector3 from, Vector3 to, float radius) => Cone(from, to, radius, radius);

    /// <summary>An ellipsoid. Its distance function is only approximate.</summary>
    public static Shape Ball(Vector3 centre, Vector3 radii)
    {
        var inverse = Vector3.One / radii;
        var smallest = MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z));
        return new(point =>
        {
            var scaled = (point - centre) * inverse;
            var slope = (scaled * inverse).Length();
            var length = scaled.Length();
            return slope < 1e-6f ? -smallest : length * (length - 1) / slope;
        }, Bounds.Around(centre, radii));
    }

    public static Shape Ball(Vector3 centre, float radius) =>
        new(point => (point - centre).Length() - radius, Bounds.Around(centre, new(radius)));

    /// <param name="half">Half the size along each axis.</param>
    /// <param name="round">Edge radius in metres. Above <see cref="SharpEdge"/>, the box has no flat <see cref="Faces"/>.</param>
    public static Shape Box(Vector3 centre, Vector3 half, float round = 0.01f)
    {
        round = MathF.Min(round, MathF.Min(half.X, MathF.Min(half.Y, half.Z)));
        var inner = half - new Vector3(round);
        return new(point =>
        {
            var q = Vector3.Abs(point - centre) - inner;
            return Vector3.Max(q, Vector3.Zero).Length() + MathF.Min(MathF.Max(q.X, MathF.Max(q.Y, q.Z)), 0) - round;
        }, Bounds.Around(centre, half))
        {
            Faces = round > SharpEdge ? null : Extrude(centre, half.Z, new(-half.X, -half.Y), new(half.X, -half.Y), new(half.X, half.Y), new(-half.X, half.Y)),
        };
    }

    public static Shape SharpBox(Vector3 centre, Vector3 half) => Box(centre, half, round: 0);

    /// <summary>A gable: a triangular prism along z, with <paramref name="foot"/> in the middle of its base.</summary>
    public static Shape Wedge(Vector3 foot, float halfX, float rise, float halfZ)
    {
        var slope = Vector2.Normalize(new(rise, halfX));
        return new(point =>
        {
            var p = point - foot;
            return MathF.Max(MathF.Abs(p.X) * slope.X + (p.Y - rise) * slope.Y, MathF.Max(MathF.Abs(p.Z) - halfZ, -p.Y));
        }, new(foot - V(halfX, 0, halfZ), foot + V(halfX, rise, halfZ)))
        {
            Faces = Extrude(foot, halfZ, new(-halfX, 0), new(halfX, 0), new(0, rise)),
        };
    }

    /// <summary>A coin that lies flat, with eight sides. <see cref="Faces"/> omits its bottom.</summary>
    public static Shape Coin(Vector3 bottom, float height, float radius)
    {
        Vector3 Corner(int i, float up) => bottom + V(MathF.Sin(i * MathF.PI / 4) * radius, up, MathF.Cos(i * MathF.PI / 4) * radius);
        var round = Drum(bottom, height, radius, radius);
        return new(round.Distance, round.Bounds)
        {
            Faces =
            [
                .. OctagonQuads.Select(quad => Array.ConvertAll(quad, i => Corner(i, height))),
                .. Enumerable.Range(0, 8).Select(i => new[] { Corner(i, 0), Corner(i + 1, 0), Corner(i + 1, height), Corner(i, height) }),
            ],
        };
    }

    /// <summary>A log along z, with eight flat sides.</summary>
    public static Shape Log(Vector3 centre, float halfLength, float radius)
    {
        Vector3 Corner(int i, float along) => centre + V(MathF.Cos(i * MathF.PI / 4) * radius, MathF.Sin(i * MathF.PI / 4) * radius, along);
        var round = Cuff(centre - V(0, 0, halfLength), centre + V(0, 0, halfLength), radius, radius);
        return new(round.Distance, round.Bounds)
        {
            Faces =
            [
                .. OctagonQuads.Select(quad => Array.ConvertAll(quad, i => Corner(i, halfLength))),
                .. OctagonQuads.Select(quad => quad.Reverse().Select(i => Corner(i, -halfLength)).ToArray()),
                .. Enumerable.Range(0, 8).Select(i => new[] { Corner(i, -halfLength), Corner(i + 1, -halfLength), Corner(i + 1, halfLength), Corner(i, halfLength) }),
            ],
        };
    }

    /// <summary>A solid with flat faces between rings. All rings must have the same number of vertices.</summary>
    public static Shape Loft(params Vector3[][] rings)
    {
        var faces = new List<Vector3[]>();
        var pieces = new List<Plane[]>();
        for (var i = 1; i < rings.Length; i++)
        {
            var from = rings[i - 1];
            var to = rings[i];
            var middle = from.Concat(to).Aggregate((a, b) => a + b) / (from.Length * 2);
            Vector3[][] sides = [.. from.Select((corner, j) => Outwards([corner, from[(j + 1) % from.Length], to[(j + 1) % to.Length], to[j]], middle))];
            var start = Outwards(from, middle);
            var end = Outwards(to, middle);
            faces.AddRange(sides);
            if (i == 1)
                faces.AddRange(DivideIntoQuads(start));
            if (i == rings.Length - 1)
                faces.AddRange(DivideIntoQuads(end));
            // Leaves out faces that are only an edge or a point.
            pieces.Add([.. sides.Append(start).Append(end).Where(face => face.Length > 2).Select(face => PlaneOf(face))]);
        }
        return new(point =>
        {
            var nearest = float.MaxValue;
            foreach (var piece in pieces)
            {
                var farthest = float.MinValue;
                foreach (var plane in piece)
                {
                    farthest = MathF.Max(farthest, Plane.DotCoordinate(plane, point));
                }
                nearest = MathF.Min(nearest, farthest);
            }
            return nearest;
        }, new(rings.SelectMany(ring => ring).Aggregate(Vector3.Min), rings.SelectMany(ring => ring).Aggregate(Vector3.Max)))
        {
            Faces = [.. faces.Where(face => face.Length > 2)],
        };
    }

    /// <summary>Returns the face turned outwards, without duplicate vertices. Empty if it has no area.</summary>
    static Vector3[] Outwards(Vector3[] corners, Vector3 within)
    {
        Vector3[] face = [.. corners.Where((corner, i) => Vector3.Distance(corner, corners[(i + 1) % corners.Length]) > 1e-4f)];
        var area = face.Length < 3 ? Vector3.Zero : Vector3.Cross(face[1] - face[0], face[2] - face[0]);
        if (area.Length() < 1e-8f)
            return [];
        return Vector3.Dot(area, face[0] - within) < 0 ? [.. face.Reverse()] : face;
    }

    /// <summary>Divides a convex face into pieces of at most four vertices.</summary>
    static IEnumerable<Vector3[]> DivideIntoQuads(Vector3[] face) =>
        Enumerable.Range(0, Math.Max(0, face.Length - 1) / 2).Select(i => (Vector3[])[face[0], .. face[(i * 2 + 1)..Math.Min(face.Length, i * 2 + 4)]]);

    static Plane PlaneOf(Vector3[] face) => Plane.CreateFromVertices(face[0], face[1], face[2]);

    static Vector3[][] Extrude(Vector3 centre, float halfZ, params Vector2[] outline)
    {
        Vector3[] front = [.. outline.Select(corner => centre + new Vector3(corner, halfZ))];
        Vector3[] back = [.. outline.Select(corner => centre + new Vector3(corner, -halfZ))];
        return [front, [.. back.Reverse()], .. outline.Select((_, i) => new[] { front[i], back[i], back[(i + 1) % back.Length], front[(i + 1) % back.Length] })];
    }

    /// <summary>A truncated cone between two points, such as the cuff of a sleeve.</summary>
    public static Shape Cuff(Vector3 from, Vector3 to, float fromRadius, float toRadius)
    {
        var along = Vector3.Normalize(to - from);
        var limb = Cone(from, to, fromRadius, toRadius);
        return new(point => MathF.Max(limb.Distance(point), MathF.Max(Vector3.Dot(from - point, along), Vector3.Dot(point - to, along))), limb.Bounds);
    }

    /// <summary>An upright cylinder whose radius changes evenly from bottom to top.</summary>
    public static Shape Drum(Vector3 bottom, float height, float bottomRadius, float topRadius, float round = 0.01f)
    {
        var widest = MathF.Max(bottomRadius, topRadius);
        var slope = 1 / MathF.Sqrt(1 + MathF.Pow((topRadius - bottomRadius) / height, 2));
        return new(point =>
        {
            var p = point - bottom;
            var wide = bottomRadius + (topRadius - bottomRadius) * Math.Clamp(p.Y / height, 0, 1);
            var fromSide = (MathF.Sqrt(p.X * p.X + p.Z * p.Z) - wide) * slope + round;
            var fromEnd = MathF.Abs(p.Y - height / 2) - height / 2 + round;
            var outside = MathF.Sqrt(MathF.Pow(MathF.Max(fromSide, 0), 2) + MathF.Pow(MathF.Max(fromEnd, 0), 2));
            return outside + MathF.Min(MathF.Max(fromSide, fromEnd), 0) - round;
        }, new(bottom - V(widest, 0, widest), bottom + V(widest, height, widest)));
    }

    /// <summary>A horizontal torus.</summary>
    public static Shape Ring(Vector3 centre, float radius, float thickness) => new(point =>
    {
        var p = point - centre;
        var flat = MathF.Sqrt(p.X * p.X + p.Z * p.Z) - radius;
        return MathF.Sqrt(flat * flat + p.Y * p.Y) - thickness;
    }, Bounds.Around(centre, V(radius + thickness, thickness, radius + thickness)));

    /// <summary>A bent tube through all points, whose radius changes evenly from point to point.</summary>
    public static Shape Tube(float fromRadius, float toRadius, params Vector3[] points)
    {
        var links = new Shape[points.Length - 1];
        for (var i = 0; i < links.Length; i++)
        {
            links[i] = Cone(points[i], points[i + 1],
                float.Lerp(fromRadius, toRadius, i / (float)links.Length), float.Lerp(fromRadius, toRadius, (i + 1) / (float)links.Length));
        }
        return Join(links);
    }

    /// <summary>Joins both solids with a smooth transition of <paramref name="width"/> metres.</summary>
    public Shape Melt(Shape other, float width) => new(point => Melt(Distance(point), other.Distance(point), width), Bounds.Union(other.Bounds).Grow(width * 0.25f));

    /// <summary>The smooth minimum of two distances.</summary>
    public static float Melt(float a, float b, float width)
    {
        if (width <= 0)
            return MathF.Min(a, b);
        var overlap = MathF.Max(width - MathF.Abs(a - b), 0) / width;
        return MathF.Min(a, b) - overlap * overlap * width * 0.25f;
    }

    public static Shape Join(params Shape[] shapes) => new(point =>
    {
        var nearest = float.MaxValue;
        foreach (var shape in shapes)
        {
            nearest = MathF.Min(nearest, shape.Distance(point));
        }
        return nearest;
    }, shapes.Select(shape => shape.Bounds).Aggregate((a, b) => a.Union(b)));

    /// <summary>A triangular plate between three points. It extends by <paramref name="thickness"/> to both sides.</summary>
    public static Shape Sheet(Vector3 a, Vector3 b, Vector3 c, float thickness = 0.011f)
    {
        var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        Vector3[] corners = [a, b, c];
        var walls = new (Vector3 Out, Vector3 At)[3];
        for (var i = 0; i < 3; i++)
        {
            var edge = corners[(i + 1) % 3] - corners[i];
            walls[i] = (Vector3.Normalize(Vector3.Cross(edge, normal)), corners[i]);
        }
        return new(point =>
        {
            var distance = MathF.Abs(Vector3.Dot(point - a, normal)) - thickness;
            foreach (var (outward, at) in walls)
            {
                distance = MathF.Max(distance, Vector3.Dot(point - at, outward));
            }
            return distance;
        }, new Bounds(Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c))).Grow(thickness));
    }

    public Shape Cut(Shape hole) => new(point => MathF.Max(Distance(point), -hole.Distance(point)), Bounds);

    public Shape And(Shape other) => new(point => MathF.Max(Distance(point), other.Distance(point)), Bounds.Intersect(other.Bounds));

    /// <summary>A hollow shell of the solid. It extends by <paramref name="thickness"/> to both sides of the surface.</summary>
    public Shape Shell(float thickness) => new(point => MathF.Abs(Distance(point)) - thickness, Bounds.Grow(thickness));

    public Shape Grow(float margin) => new(point => Distance(point) - margin, Bounds.Grow(margin));

    public Shape Move(Vector3 by) => Placed(corner => corner + by, point => Distance(point - by));

    /// <summary>Rotates the solid about a point by degrees: first about z, then x, then y.</summary>
    public Shape Turn(Vector3 about, float x, float y, float z)
    {
        var turn = Angles.Turn(x, y, z);
        var back = Quaternion.Conjugate(turn);
        return Placed(corner => about + Vector3.Transform(corner - about, turn), point => Distance(about + Vector3.Transform(point - about, back)));
    }

    Shape Placed(Func<Vector3, Vector3> place, Func<Vector3, float> placedDistance) =>
        new(placedDistance, Bounds.Map(place)) { Faces = Faces?.Select(face => face.Select(place).ToArray()).ToArray() };

    /// <summary>Moves the surface outwards by the metres that <paramref name="by"/> returns for a point.</summary>
    /// <param name="reach">Upper limit in metres for the values of <paramref name="by"/>.</param>
    public Shape Ripple(float reach, Func<Vector3, float> by) => new(point => (Distance(point) - by(point)) * 0.8f, Bounds.Grow(reach));
}
