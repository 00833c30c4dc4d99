using System.Numerics;

namespace Builder.Art.Scenery;

/// <summary>What of the light from one side reaches a place, within a circle of the land.</summary>
sealed class Shadows
{
    const int Size = 2048, Taps = 5;

    /// <summary>Depths are above zero, where nothing is.</summary>
    const float Far = 2000;

    readonly Vector3 _middle, _right, _up, _light;
    readonly float _radius, _cell, _softness;
    readonly DepthBuffer _buffer = new(Size, Size);

    /// <param name="light">towards the light</param>
    /// <param name="softness">how wide the shadow's edge is</param>
    public Shadows(Vector3 middle, float radius, Vector3 light, float softness, ReadOnlySpan<Vector3> points, ReadOnlySpan<int> indices)
    {
        (_middle, _radius, _light, _softness, _cell) = (middle, radius, light, softness, 2 * radius / Size);
        _right = Vector3.Normalize(Vector3.Cross(light.Y > .99f ? Vector3.UnitZ : Vector3.UnitY, -light));
        _up = Vector3.Cross(-light, _right);
        for (int i = 0; i < indices.Length; i += 3) _buffer.Fill(Cell(points[indices[i]]), Cell(points[indices[i + 1]]), Cell(points[indices[i + 2]]), i);
    }

    public bool Covers(Vector3 point) => Vector2.Distance(new(point.X, point.Z), new(_middle.X, _middle.Z)) < _radius * .92f;

    /// <summary>0 in the shadow to 1 in the light. A slanting surface must not shade itself, so it is asked for a little way off.</summary>
    public float At(Vector3 point, Vector3 normal)
    {
        var cell = Cell(point + normal * (_cell * 1.5f + _softness * .5f));
        float step = _softness / _cell / (Taps - 1), near = cell.Z + _cell + _softness * .3f;
        int free = 0;
        for (int i = 0; i < Taps * Taps; i++)
        {
            int x = (int)(cell.X + (i % Taps - Taps / 2) * step), y = (int)(cell.Y + (i / Taps - Taps / 2) * step);
            if (x < 0 || y < 0 || x >= Size || y >= Size || _buffer.Depths[y * Size + x] < near) free++;
        }
        return free / (float)(Taps * Taps);
    }

    Vector3 Cell(Vector3 point)
    {
        var from = point - _middle;
        return new((Vector3.Dot(from, _right) + _radius) / _cell, (_radius - Vector3.Dot(from, _up)) / _cell, Vector3.Dot(from, _light) + Far);
    }
}
