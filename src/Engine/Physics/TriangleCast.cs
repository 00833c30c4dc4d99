using System.Numerics;

namespace Engine;

/// <summary>Finds the first triangle that a moving sphere, or a ray, touches. Both sides of a triangle count.</summary>
ref struct TriangleCast(Ray ray, float radius, float maxDistance)
{
    /// <summary>Tolerance by which a ray along the side of a box touches it.</summary>
    const float Slack = 1e-4f;

    const float AreaSlack = 0.01f;

    readonly Vector3 _reach = new(radius + Slack);
    readonly Vector3 _inverse = new(Inverse(ray.Direction.X), Inverse(ray.Direction.Y), Inverse(ray.Direction.Z));
    /// <summary>Whether the ray is vertical, as in a search for the ground: most triangles are then excluded by x and z alone.</summary>
    readonly bool _isVertical = radius == 0 && ray.Direction is { X: 0, Z: 0 };
    Vector3 _point, _normal;
    bool _found;

    /// <summary>A finished cast that has touched no triangle.</summary>
    public static TriangleCast NoHit => default;

    public float Distance { get; private set; } = maxDistance;
    public readonly bool HasHit => _found;

    public readonly bool TryGetHit(Collider collider, out RaycastHit hit)
    {
        hit = _found ? new RaycastHit(collider, Distance, _point, _normal) : default;
        return _found;
    }

    /// <summary>Whether a triangle in the box could still be nearer than the one found.</summary>
    public readonly bool Reaches(Vector3 min, Vector3 max)
    {
        var first = (min - ray.Origin - _reach) * _inverse;
        var second = (max - ray.Origin + _reach) * _inverse;
        var near = Vector3.Min(first, second);
        var far = Vector3.Max(first, second);
        return MathF.Max(MathF.Max(near.X, near.Y), MathF.Max(near.Z, 0)) <= MathF.Min(MathF.Min(far.X, far.Y), MathF.Min(far.Z, Distance));
    }

    public void Test(Vector3 a, Vector3 b, Vector3 c)
    {
        if (_isVertical && !MayBeOnRay(a, b, c))
            return;
        var normal = Vector3.Cross(b - a, c - a);
        var area = normal.Length();
        if (area < 1e-12f)
            return;
        normal /= area;
        if (Vector3.Dot(normal, ray.Direction) > 0)
            normal = -normal;

        var facing = Vector3.Dot(normal, ray.Direction);
        if (facing < -1e-8f)
        {
            // The sphere's nearest point to the plane moves along a parallel ray.
            var start = ray.Origin - normal * radius;
            var distance = Vector3.Dot(a - start, normal) / facing;
            var point = start + ray.Direction * distance;
            if (distance >= 0 && distance < Distance && IsInside(point, a, b, c, ray.Direction))
            {
                Keep(distance, point, normal);
                return;
            }
        }
        if (radius <= 0)
            return;
        Edge(a, b);
        Edge(b, c);
        Edge(c, a);
    }

    /// <summary>Returns 1 / <paramref name="component"/>, but never infinity: 0 times infinity would be NaN.</summary>
    static float Inverse(float component) => 1 / (MathF.Abs(component) < 1e-20f ? 1e-20f : component);

    /// <summary>Whether the triangle may be on the vertical ray. False only if the ray misses it clearly.</summary>
    readonly bool MayBeOnRay(Vector3 a, Vector3 b, Vector3 c)
    {
        var x = ray.Origin.X;
        var z = ray.Origin.Z;
        var u = (b.Z - a.Z) * (x - a.X) - (b.X - a.X) * (z - a.Z);
        var v = (c.Z - b.Z) * (x - b.X) - (c.X - b.X) * (z - b.Z);
        var w = (a.Z - c.Z) * (x - c.X) - (a.X - c.X) * (z - c.Z);
        return (u >= -AreaSlack && v >= -AreaSlack && w >= -AreaSlack) || (u <= AreaSlack && v <= AreaSlack && w <= AreaSlack);
    }

    /// <summary>
    /// Whether the point is inside the triangle, as seen along the ray. Seen along the normal, rounding would let a ray slip through the edge that two
    /// triangles share.
    /// </summary>
    static bool IsInside(Vector3 p, Vector3 a, Vector3 b, Vector3 c, Vector3 view)
    {
        var u = Vector3.Dot(Vector3.Cross(b - a, p - a), view);
        var v = Vector3.Dot(Vector3.Cross(c - b, p - b), view);
        var w = Vector3.Dot(Vector3.Cross(a - c, p - c), view);
        return (u >= 0 && v >= 0 && w >= 0) || (u <= 0 && v <= 0 && w <= 0);
    }

    /// <summary>Tests the sphere against an edge and its first vertex, as a ray against a cylinder with a round end.</summary>
    void Edge(Vector3 a, Vector3 b)
    {
        var edge = b - a;
        var from = ray.Origin - a;
        var edgeSquared = Vector3.Dot(edge, edge);
        var directionDotEdge = Vector3.Dot(ray.Direction, edge);
        var fromDotEdge = Vector3.Dot(from, edge);
        // The cylinder: the ray hits it where qa * distance * distance + 2 * qb * distance + qc = 0.
        var qa = edgeSquared - directionDotEdge * directionDotEdge;
        var qb = edgeSquared * Vector3.Dot(from, ray.Direction) - fromDotEdge * directionDotEdge;
        var qc = edgeSquared * (Vector3.Dot(from, from) - radius * radius) - fromDotEdge * fromDotEdge;
        var discriminant = qb * qb - qa * qc;
        if (qa > 1e-9f && discriminant >= 0)
        {
            var distance = (-qb - MathF.Sqrt(discriminant)) / qa;
            var along = (fromDotEdge + distance * directionDotEdge) / edgeSquared;
            if (distance >= 0 && distance < Distance && along is >= 0 and <= 1)
                KeepRound(distance, a + edge * along);
        }
        // The round end at the first vertex.
        var fromDotDirection = Vector3.Dot(from, ray.Direction);
        var endDiscriminant = fromDotDirection * fromDotDirection - Vector3.Dot(from, from) + radius * radius;
        if (endDiscriminant < 0)
            return;
        var distanceToEnd = -fromDotDirection - MathF.Sqrt(endDiscriminant);
        if (distanceToEnd >= 0 && distanceToEnd < Distance)
            KeepRound(distanceToEnd, a);
    }

    void KeepRound(float distance, Vector3 point) => Keep(distance, point, Vector3.Normalize(ray.At(distance) - point));

    void Keep(float distance, Vector3 point, Vector3 normal)
    {
        _found = true;
        Distance = distance;
        _point = point;
        _normal = normal;
    }
}
