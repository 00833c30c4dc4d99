using System.Numerics;

namespace Engine;

/// <summary>The six planes around a camera's view, with normals that point inwards.</summary>
public readonly struct Frustum
{
    readonly Vector4 _left, _right, _bottom, _top, _near, _far;

    public Frustum(in Matrix4x4 m)
    {
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41), y = new(m.M12, m.M22, m.M32, m.M42);
        Vector4 z = new(m.M13, m.M23, m.M33, m.M43), w = new(m.M14, m.M24, m.M34, m.M44);
        _left = w + x;
        _right = w - x;
        _bottom = w + y;
        _top = w - y;
        _near = w + z;
        _far = w - z;
    }

    /// <summary>Whether the box may be in view: false if it lies wholly outside of one plane. A few invisible boxes near the edges pass too.</summary>
    public bool Intersects(Bounds box) =>
        Reaches(_left, box) && Reaches(_right, box) && Reaches(_bottom, box) && Reaches(_top, box) && Reaches(_near, box) && Reaches(_far, box);

    /// <summary>Whether the box, swept along <paramref name="way"/>, may be in view.</summary>
    public bool Intersects(Bounds box, Vector3 way)
    {
        var moved = box with { Center = box.Center + way };
        foreach (var plane in (ReadOnlySpan<Vector4>)[_left, _right, _bottom, _top, _near, _far])
        {
            if (!Reaches(plane, box) && !Reaches(plane, moved))
                return false;
        }
        return true;
    }

    static bool Reaches(Vector4 plane, Bounds box)
    {
        var normal = new Vector3(plane.X, plane.Y, plane.Z);
        return Vector3.Dot(normal, box.Center) + Vector3.Dot(Vector3.Abs(normal), box.Extents) + plane.W >= 0;
    }
}
