using System.Numerics;

namespace Engine;

/// <summary>Transforms a widget's quads to screen pixels or, on a canvas in the 3D world, to world points.</summary>
readonly struct UIPlace
{
    readonly Matrix4x4 _matrix;
    readonly bool _snaps;
    public readonly bool IsHidden;

    public UIPlace(in Matrix4x4 matrix) => _matrix = matrix;

    UIPlace(in Matrix4x4 matrix, bool snaps, bool isHidden) : this(matrix)
    {
        _snaps = snaps;
        IsHidden = isHidden;
    }

    public static UIPlace OnScreen(in Matrix4x4 toWorld)
    {
        var half = Screen.Height / 2f;
        var m = toWorld;
        m.M11 *= half; m.M21 *= half; m.M31 *= half;
        m.M12 *= half; m.M22 *= half; m.M32 *= half;
        m.M41 = m.M41 * half + Screen.Width / 2f;
        m.M42 = m.M42 * half + half;
        // Widgets that are neither rotated nor scaled snap to whole pixels, so that lines and letters stay sharp.
        var unit = UIRoot.PixelsPerUnit;
        var isUpright = MathF.Abs(m.M12) < 1e-4f && MathF.Abs(m.M21) < 1e-4f;
        var hasOwnSize = MathF.Abs(m.M11 - unit) < 1e-3f && MathF.Abs(m.M22 - unit) < 1e-3f;
        // The UI camera sees only positive z. Code hides an object by moving it to the world's origin.
        return new UIPlace(m, snaps: isUpright && hasOwnSize, isHidden: toWorld.M43 <= 0);
    }

    public Vector2 Apply(Vector2 point) =>
        new(point.X * _matrix.M11 + point.Y * _matrix.M21 + _matrix.M41, point.X * _matrix.M12 + point.Y * _matrix.M22 + _matrix.M42);

    /// <summary>Finds the widget's local point at a pixel. False if the widget is seen edge-on.</summary>
    public bool TryInvert(Vector2 pixel, out Vector2 point)
    {
        point = default;
        var determinant = _matrix.M11 * _matrix.M22 - _matrix.M12 * _matrix.M21;
        if (MathF.Abs(determinant) < 1e-9f)
            return false;
        float x = pixel.X - _matrix.M41, y = pixel.Y - _matrix.M42;
        point = new Vector2((x * _matrix.M22 - y * _matrix.M21) / determinant, (y * _matrix.M11 - x * _matrix.M12) / determinant);
        return true;
    }

    public (Vector2 Min, Vector2 Max) Bounds(Vector2 min, Vector2 max)
    {
        Vector2 a = Apply(min), b = Apply(new Vector2(min.X, max.Y)), c = Apply(max), d = Apply(new Vector2(max.X, min.Y));
        return (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    public void Write(ReadOnlySpan<UIVertex> from, Span<UIVertex> to, float alpha)
    {
        for (var i = 0; i < from.Length; i++)
        {
            ref readonly var vertex = ref from[i];
            float x = vertex.Position.X, y = vertex.Position.Y;
            var position = new Vector3(
                x * _matrix.M11 + y * _matrix.M21 + _matrix.M41,
                x * _matrix.M12 + y * _matrix.M22 + _matrix.M42,
                x * _matrix.M13 + y * _matrix.M23 + _matrix.M43);
            // Rounds by adding slightly more than one half, so that vertices at one position round the same way in spite of float errors.
            if (_snaps)
                position = new Vector3(MathF.Floor(position.X + 0.51f), MathF.Floor(position.Y + 0.51f), position.Z);
            var color = vertex.Color;
            if (alpha < 1)
                color = UIMesh.Fade(color, alpha);
            to[i] = new UIVertex(position, vertex.Uv, color);
        }
    }
}
