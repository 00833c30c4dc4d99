/*
 * Collects the vertices and triangles of several shapes in shared lists and turns them into one
 * mesh. Ball and Limb each describe a surface as a function from an angle around and a fraction
 * along to a place and a normal; Add samples it on a grid and appends the result. They return the
 * same object, so calls can be chained, with Build at the end. Build copies the lists without
 * clearing them, so shapes added later join the earlier ones.
 */
using System.Numerics;
using Engine;

namespace Game.Demo;

/// <summary>Puts rounded shapes together into one mesh.</summary>
sealed class ShapeMesh
{
    /// <summary>
    /// Steps of the grid. Each shape takes 21 * 13 = 273 vertices.
    /// </summary>
    const int Around = 20, Along = 12;

    readonly List<Vector3> _vertices = [], _normals = [];
    readonly List<Color> _colors = [];
    readonly List<int> _triangles = [];

    public ShapeMesh Ball(Vector3 center, Vector3 radii, Color color) =>
        Add(color, (around, along) =>
        {
            var (sin, cos) = MathF.SinCos(along * MathF.PI);
            var way = new Vector3(MathF.Cos(around) * sin, cos, MathF.Sin(around) * sin);
            // Dividing by the radii gives the true normal of a stretched ball, which leans towards
            // its short axis. No radius may be 0.
            return (center + way * radii, Vector3.Normalize(way / radii));
        });

    /// <summary>A limb between two points with a round end at each.</summary>
    public ShapeMesh Limb(Vector3 from, Vector3 to, float fromRadius, float toRadius, Color color)
    {
        // The two points must differ, as a zero vector has no direction.
        var axis = Vector3.Normalize(to - from);
        var turn = Angles.LookRotation(axis, Vector3.UnitX);
        return Add(color, (around, along) =>
        {
            var first = along < 0.5f;
            // Rows 0 to 5 bend from 0 to 90 degrees around the first point, rows 6 to 12 from 72
            // to 180 degrees around the second. The strip between rows 5 and 6 forms the limb's
            // side.
            var bend = (first ? along : along - 2f / Along) / (1 - 2f / Along) * MathF.PI;
            var (sin, cos) = MathF.SinCos(bend);
            var way = Vector3.Transform(new Vector3(MathF.Cos(around) * sin, MathF.Sin(around) * sin, -cos), turn);
            return (first ? from + way * fromRadius : to + way * toRadius, way);
        });
    }

    public Mesh Build(string name)
    {
        var mesh = new Mesh(name) { Vertices = [.. _vertices], Normals = [.. _normals], Colors = [.. _colors], Triangles = [.. _triangles] };
        mesh.RecalculateBounds();
        return mesh;
    }

    ShapeMesh Add(Color color, Func<float, float, (Vector3, Vector3)> point)
    {
        var first = _vertices.Count;
        for (var v = 0; v <= Along; v++)
        {
            // The last column repeats the place of the first, so the triangles at the seam need no
            // wrap-around.
            for (var u = 0; u <= Around; u++)
            {
                var (place, normal) = point(u * MathF.Tau / Around, v / (float)Along);
                _vertices.Add(place);
                _normals.Add(normal);
                _colors.Add(color);
            }
        }
        for (var v = 0; v < Along; v++)
        {
            for (var u = 0; u < Around; u++)
            {
                // For the second shape, first is 273, so its second row starts at 273 + 21 = 294.
                var a = first + v * (Around + 1) + u;
                AddTriangle(a, a + 1, a + Around + 1);
                AddTriangle(a + 1, a + Around + 2, a + Around + 1);
            }
        }
        return this;
    }

    /// <summary>Turns each triangle outwards, whatever way the shape's points run.</summary>
    void AddTriangle(int a, int b, int c)
    {
        var facing = Vector3.Cross(_vertices[b] - _vertices[a], _vertices[c] - _vertices[a]);
        // At a pole a whole row falls on one point, and half of the triangles there have no area.
        if (facing.LengthSquared() < 1e-14f) return;
        // The summed normals point out of the shape; swapping two corners reverses a triangle that
        // faces the other way.
        if (Vector3.Dot(facing, _normals[a] + _normals[b] + _normals[c]) < 0) (b, c) = (c, b);
        _triangles.AddRange([a, b, c]);
    }
}
