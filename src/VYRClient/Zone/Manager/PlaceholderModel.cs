/*
 * Builds a capsule mesh from stacked rings of vertices when the component wakes, with its lowest
 * point at the object's origin, and shows it through a new renderer on the same object.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A grey capsule of human height, in place of a missing model.</summary>
public class PlaceholderModel : Component
{
    const int Sides = 12, Rings = 8;
    const float Radius = 0.5f, Height = 2;

    protected override void OnWake()
    {
        var vertices = new List<Vector3>();
        var triangles = new List<int>();
        for (var ring = 0; ring < Rings; ring++)
        {
            var (width, drop) = MathF.SinCos(MathF.PI * ring / (Rings - 1));
            // Rings 0 to 3 curve around y = 0.5 and rings 4 to 7 around y = 1.5, so the strip
            // between rings 3 and 4 forms the straight side.
            var y = (ring < Rings / 2 ? Radius : Height - Radius) - drop * Radius;
            for (var side = 0; side < Sides; side++)
            {
                var (z, x) = MathF.SinCos(MathF.Tau * side / Sides);
                // The remainder joins side 11 to side 0, which closes the ring.
                int here = vertices.Count, next = ring * Sides + (side + 1) % Sides;
                vertices.Add(new Vector3(x * width * Radius, y, z * width * Radius));
                // Ring 0 has no ring below to connect to.
                if (ring > 0)
                    triangles.AddRange(here - Sides, here, next, here - Sides, next, next - Sides);
            }
        }
        var mesh = new Mesh("Capsule") { Vertices = [.. vertices], Triangles = [.. triangles] };
        mesh.RecalculateNormals();
        mesh.RecalculateBounds();
        var renderer = Object.AddComponent<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Material = new Material("Capsule", Shading.Lit) { Color = new Color(0.6f, 0.6f, 0.6f) };
    }
}
