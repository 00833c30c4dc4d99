using System.Numerics;

namespace Builder.Art.Scenery;

/// <summary>A shadow map for light from one direction, within a circle of the land.</summary>
sealed class Shadows
{
    /// <summary>Width of a shadow's soft edge, in cells of the shadow map.</summary>
    const int Edge = 4;

    /// <summary>Added to all depths to keep them above 0, the depth of an empty cell.</summary>
    const float Far = 2000;

    readonly Vector3 _middle, _right, _up, _light;
    readonly float _radius, _cell;
    readonly int _size;
    readonly DepthBuffer _buffer;

    /// <param name="light">Unit vector towards the light.</param>
    /// <param name="softness">Width of a shadow's soft edge, in metres.</param>
    public Shadows(Vector3 middle, float radius, Vector3 light, float softness, ReadOnlySpan<Vector3> points, ReadOnlySpan<int> indices)
    {
        _middle = middle;
        _radius = radius;
        _light = light;
        _cell = softness / Edge;
        _size = (int)(2 * radius / _cell);
        _buffer = new(_size, _size);
        _right = Vector3.Normalize(Vector3.Cross(light.Y > .99f ? Vector3.UnitZ : Vector3.UnitY, -light));
        _up = Vector3.Cross(-light, _right);
        for (var i = 0; i < indices.Length; i += 3)
            _buffer.Fill(Cell(points[indices[i]]), Cell(points[indices[i + 1]]), Cell(points[indices[i + 2]]), i);
    }

    public bool Covers(Vector3 point) => Vector2.Distance(new(point.X, point.Z), new(_middle.X, _middle.Z)) < _radius * .92f;

    /// <summary>Returns the light at a point, from 0 (shadow) to 1 (full light).</summary>
    /// <param name="normal">Normal of the surface; zero for the land, which is not in the shadow map.</param>
    public float At(Vector3 point, Vector3 normal)
    {
        var cell = Cell(point + normal * (_cell * (1.5f + Edge * .5f)));
        // The margin keeps a surface from shading itself.
        var ownHeight = cell.Z + .02f + _cell * 2 * normal.LengthSquared();
        float left = cell.X - Edge / 2f, top = cell.Y - Edge / 2f;
        int column = (int)MathF.Floor(left), row = (int)MathF.Floor(top);
        if (column < 0 || row < 0 || column + Edge >= _size || row + Edge >= _size)
            return 1;
        // Averages the light over a square. Cells at its edge count in part.
        float partX = left - column, partY = top - row;
        var lit = 0f;
        for (var y = 0; y <= Edge; y++)
        {
            var weight = y switch { 0 => 1 - partY, Edge => partY, _ => 1 };
            var depths = _buffer.Depths.AsSpan((row + y) * _size + column, Edge + 1);
            // Greater depths are nearer to the light.
            if (depths[0] < ownHeight)
                lit += weight * (1 - partX);
            for (var x = 1; x < Edge; x++)
            {
                if (depths[x] < ownHeight)
                    lit += weight;
            }
            if (depths[Edge] < ownHeight)
                lit += weight * partX;
        }
        return lit / (Edge * Edge);
    }

    /// <summary>Returns the column, the row and the depth of a point.</summary>
    Vector3 Cell(Vector3 point)
    {
        var from = point - _middle;
        return new((Vector3.Dot(from, _right) + _radius) / _cell, (_radius - Vector3.Dot(from, _up)) / _cell, Vector3.Dot(from, _light) + Far);
    }
}
