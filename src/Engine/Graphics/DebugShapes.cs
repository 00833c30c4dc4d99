/*
 * Collects the triangles of debug shapes and shows them through one mesh in the persistent scene.
 * Each shape ends in Quad, which adds six entries to Corners and six to Colors, so both lists stay
 * equally long and match by index. Show copies them into the mesh and empties them, so a shape has
 * to be drawn again to stay visible. While IsOn is false, Quad adds nothing.
 */
using System.Numerics;

namespace Engine;

/// <summary>Lines, boxes and spheres in the world for developers. Each lasts one frame. Lines show through everything, solids do not.</summary>
public static class DebugShapes
{
    const float LinePixels = 2;
    const int CircleSteps = 24;

    static readonly List<Vector3> Corners = [];
    static readonly List<Color> Colors = [];
    static MeshRenderer? _renderer;

    public static bool IsOn { get; set; }
    public static Color Color { get; set; } = Color.White;

    /// <summary>The object that a developer has selected: its components may draw more.</summary>
    public static SceneObject? Selected { get; set; }

    /// <summary>Number of triangles in the last frame's shapes.</summary>
    public static int TriangleCount { get; private set; }

    public static void Line(Vector3 a, Vector3 b)
    {
        if (!IsOn || Camera.Main is not { } camera)
            return;
        var from = camera.WorldToScreen(a);
        var to = camera.WorldToScreen(b);
        var depth = camera.Near * 1.05f;
        if (from.Z < depth && to.Z < depth)
            return;
        if (Math.Min(from.Z, to.Z) < depth)
        {
            // Replaces the end that lies too near or behind the camera by the point where the line
            // reaches depth. With depth 0.315 and ends at -0.685 and 1.315, the fraction is 1 / 2,
            // the middle of the line.
            var cut = camera.WorldToScreen(Vector3.Lerp(a, b, (depth - from.Z) / (to.Z - from.Z)));
            if (from.Z < depth)
                from = cut;
            else
                to = cut;
        }
        // Draws just behind the near plane, where nothing covers the line.
        from.Z = to.Z = depth;
        if (from == to)
            return;
        // Both ends are in pixels and equally deep here, so the line is as wide at any distance:
        // one pixel to either side. Equal ends have returned above, as they have no direction to
        // normalise.
        var side = Vector3.Normalize(Vector3.Cross(to - from, Vector3.UnitZ)) * (LinePixels / 2);
        Quad(camera.ScreenToWorld(from - side), camera.ScreenToWorld(from + side), camera.ScreenToWorld(to + side), camera.ScreenToWorld(to - side),
            start: Color, end: Color);
    }

    /// <summary>Draws a flat line, <paramref name="width"/> metres wide, whose colour changes from <paramref name="start"/> to <paramref name="end"/>.</summary>
    public static void Ribbon(Vector3 a, Vector3 b, float width, Color start, Color end)
    {
        // The side is always horizontal. A vertical ribbon, or one without length, has none and is
        // not drawn.
        var across = Vector3.Cross(b - a, Vector3.UnitY);
        if (across == Vector3.Zero)
            return;
        var side = Vector3.Normalize(across) * (width / 2);
        Quad(a - side, a + side, b + side, b - side, start, end);
    }

    public static void WireBox(Vector3 centre, Vector3 size)
    {
        for (var axis = 0; axis < 3; axis++)
        {
            var (along, u, v) = Axes(axis, size / 2);
            // Four edges run parallel to each axis, which makes twelve in all.
            foreach (var edge in (ReadOnlySpan<Vector3>)[u + v, u - v, v - u, -u - v])
                Line(centre + edge - along, centre + edge + along);
        }
    }

    public static void Box(Vector3 centre, Vector3 size)
    {
        for (var axis = 0; axis < 3; axis++)
        {
            var (along, u, v) = Axes(axis, size / 2);
            // The material is unlit, so fixed shades per axis set the faces apart: those across Y
            // are brightest, those across X darkest.
            var shade = Shaded(axis switch { 0 => 0.65f, 1 => 1, _ => 0.8f });
            foreach (var face in (ReadOnlySpan<Vector3>)[centre + along, centre - along])
                Quad(face - u - v, face - u + v, face + u + v, face + u - v, start: shade, end: shade);
        }
    }

    public static void WireSphere(Vector3 centre, float radius)
    {
        for (var axis = 0; axis < 3; axis++)
        {
            var (_, u, v) = Axes(axis, new Vector3(radius));
            // The last step ends at a full turn, which closes the circle.
            for (var step = 0; step < CircleSteps; step++)
                Line(centre + OnCircle(u, v, step), centre + OnCircle(u, v, step + 1));
        }
    }

    public static void Sphere(Vector3 centre, float radius)
    {
        // Rings cover half a turn, from the top to the bottom, while steps cover a whole one. The
        // shade falls from 1 at the top to 1 - 11 / 24, about 0.54, at the bottom.
        for (var ring = 0; ring < CircleSteps / 2; ring++)
        {
            var shade = Shaded(1 - (float)ring / CircleSteps);
            for (var step = 0; step < CircleSteps; step++)
                Quad(At(ring, step), At(ring, step + 1), At(ring + 1, step + 1), At(ring + 1, step), start: shade, end: shade);
        }

        // The inner call picks a horizontal direction, the outer one tilts from straight up
        // towards it: ring 0 is the top, 6 the equator, 12 the bottom.
        Vector3 At(int ring, int step) => centre + OnCircle(Vector3.UnitY, OnCircle(Vector3.UnitX, Vector3.UnitZ, step), ring) * radius;
    }

    /// <summary>Passes the shapes of this frame to a renderer, and clears them for the next frame.</summary>
    internal static void Show()
    {
        TriangleCount = Corners.Count / 3;
        if (_renderer == null && TriangleCount == 0)
            return;
        if (_renderer == null)
        {
            _renderer = new SceneObject(nameof(DebugShapes), Scenes.Persistent).AddComponent<MeshRenderer>();
            _renderer.Mesh = new Mesh(nameof(DebugShapes));
            _renderer.CastsShadows = false;
            _renderer.Material = new Material(nameof(DebugShapes), Shading.Unlit) { IsTwoSided = true };
        }
        _renderer.Enabled = TriangleCount > 0;
        var mesh = _renderer.Mesh!;
        // New arrays are needed only when the number of corners changes; they then fit the copies
        // below exactly. Corners are not shared between triangles, so the indices just count up.
        if (mesh.Vertices.Length != Corners.Count)
        {
            mesh.Vertices = new Vector3[Corners.Count];
            mesh.Colors = new Color[Corners.Count];
            mesh.Triangles = [.. Enumerable.Range(0, Corners.Count)];
        }
        Corners.CopyTo(mesh.Vertices);
        Colors.CopyTo(mesh.Colors);
        if (TriangleCount > 0)
            mesh.RecalculateBounds();
        mesh.Changed();
        Corners.Clear();
        Colors.Clear();
    }

    static void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color start, Color end)
    {
        if (!IsOn)
            return;
        // Splits the quad along a to c. The colours follow the same order: a and b get the start
        // colour, c and d the end colour.
        Corners.AddRange(a, b, c, a, c, d);
        Colors.AddRange(start, start, end, start, end, end);
    }

    static (Vector3 Along, Vector3 U, Vector3 V) Axes(int axis, Vector3 half)
    {
        // Each vector keeps one component of half, and the switch rotates their roles, so callers
        // can treat the three axes alike.
        Vector3 x = Vector3.UnitX * half, y = Vector3.UnitY * half, z = Vector3.UnitZ * half;
        return axis switch { 0 => (x, y, z), 1 => (y, z, x), _ => (z, x, y) };
    }

    static Vector3 OnCircle(Vector3 u, Vector3 v, int step)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * step / CircleSteps);
        return u * cos + v * sin;
    }

    /// <summary>
    /// Alpha keeps its value, because the factor's alpha defaults to 1.
    /// </summary>
    static Color Shaded(float light) => Color * new Color(light, light, light);
}
