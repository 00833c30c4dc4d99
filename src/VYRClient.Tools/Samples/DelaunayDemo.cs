using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A triangulated field with random relief. It has a hole, and islands in the hole.</summary>
public class DelaunayDemo : Component, IDebugShapes
{
    Triangulation? meshRepresentation;

    /// <summary>Half the field's width and height.</summary>
    public float distance = 5, verticalDistance = 2;

    /// <summary>Spacing of the points, and their largest random offsets in and out of the plane.</summary>
    public float boxDistance = 1, circleDistance = 0.7f, zOffset = 0.5f;
    public UPolygon? logoOutline;
    public UPolygon[] holes = [];

    public void DrawShapes()
    {
        if (holes.Length == 0 || meshRepresentation is not { Vertices: var points })
            return;
        logoOutline!.GizmoDraw(Color.Black);
        foreach (var hole in holes)
            hole.GizmoDraw(Color.White);
        foreach (var (a, b, c) in meshRepresentation.Triangles)
            new UPolygon([points[a], points[b], points[c]]).GizmoDraw(ToolColors.Cyan);
    }

    protected override void OnStart()
    {
        if (logoOutline is null)
            return;
        var geometry = new InputGeometry();
        geometry.AddRing([new(distance, verticalDistance), new(distance, -verticalDistance), new(-distance, -verticalDistance), new(-distance, verticalDistance)]);
        // Cuts the logo's area out of the mesh.
        geometry.AddRingAsHole(logoOutline.points);
        foreach (var hole in holes)
            geometry.AddRing(hole.points);
        geometry.Points.AddRange(Scatter().Where(point => !logoOutline.PointInPolygon(point) || Array.Exists(holes, hole => hole.PointInPolygon(point))));
        meshRepresentation = new Triangulation(geometry);
        var vertices = meshRepresentation.Vertices.ConvertAll(point => new Vector3(point, (Random01() * 2 - 1) * zOffset));
        // The triangles are anticlockwise, but a mesh needs them clockwise.
        List<Vector3> corners = [.. meshRepresentation.Triangles.SelectMany(t => (Vector3[])[vertices[t.C], vertices[t.B], vertices[t.A]])];
        Object.GetOrAdd<MeshRenderer>().Mesh = MarkerLook.MeshOf(corners);
    }

    IEnumerable<Vector2> Scatter()
    {
        for (var x = -distance; x < distance; x += boxDistance)
        {
            for (var y = -verticalDistance; y < verticalDistance; y += boxDistance)
            {
                var (sin, cos) = MathF.SinCos(Random01() * MathF.Tau);
                yield return new Vector2(x, y) + new Vector2(boxDistance / 2) + new Vector2(cos, sin) * (Random01() * circleDistance);
            }
        }
    }

    static float Random01() => SharedRandom.Range(0, short.MaxValue) / (float)short.MaxValue;
}
