using System.Numerics;
using static Builder.Models.Carpentry;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Structures that armies and guards have built outside the towns.</summary>
public static class Outposts
{
    static readonly PartMaterial Iron = 0x50545E, Rope = 0xB89A6A;

    public static IEnumerable<Recipe> All() =>
    [
        new("trebuchet", Step: 0.06f, Triangles: 900, () => Figure.Of(Trebuchet)) { KeepsFlatFaces = true },
        new("wind_pole", 0.035f, 260, () => Figure.Of(WindPole)) { KeepsFlatFaces = true },
    ];

    /// <summary>A trebuchet that has just thrown towards +z. Its raised arm reaches a height of 11 m.</summary>
    static void Trebuchet(SdfModel to)
    {
        // The trebuchet has a frame with wheels on each side of its arm.
        var axle = V(0, 4.3f, 0);
        BothSides((s, _) =>
        {
            to.Add(SharpBox(V(s * 1.3f, 0.62f, 0), V(0.17f, 0.2f, 3.1f)), Timber);
            foreach (var lean in (float[])[-1, 1])
            {
                Beam(to, V(s * 1.3f, 0.6f, lean * 2.1f), V(s * 1.05f, 4.5f, lean * 0.1f), half: 0.15f, Plank);
                Beam(to, V(s * 1.25f, 2.3f, lean * 1.2f), V(s * 1.25f, 0.7f, lean * 0.2f), half: 0.09f, Timber);
                var hub = V(s * 1.62f, 0.52f, lean * 2.4f);
                to.Add(Coin(hub - V(0, 0.1f, 0), height: 0.2f, radius: 0.62f).Turn(hub, 0, 0, -s * 90), Timber * 0.85f, melt: 0);
                to.Add(Coin(hub - V(0, 0.13f, 0), height: 0.26f, radius: 0.17f).Turn(hub, 0, 0, -s * 90), Iron, melt: 0);
            }
            to.Add(SharpBox(V(s * 1.05f, 4.35f, 0), V(0.2f, 0.28f, 0.28f)), Iron);
        });
        foreach (var z in (float[])[-2.8f, 0, 2.8f])
        {
            to.Add(SharpBox(V(0, 0.62f, z), V(1.5f, 0.16f, 0.17f)), Timber * 0.9f);
        }
        to.Add(SharpBox(V(0, 4.3f, 0), V(1.25f, 0.13f, 0.13f)), Iron);
        // The arm, bound with ropes.
        var tip = axle + V(0, 6.4f, 1.6f);
        var tail = axle - V(0, 1.75f, 0.45f);
        Beam(to, tail, tip, half: 0.2f, Plank * 1.1f);
        foreach (var share in (float[])[0.16f, 0.34f, 0.55f, 0.78f])
        {
            var at = Vector3.Lerp(tail, tip, share);
            to.Add(Box(at, V(0.24f, 0.16f, 0.24f)).Turn(at, 14, 0, 0), Rope, melt: 0);
        }
        // The counterweight and the empty sling.
        to.Add(SharpBox(V(0, tail.Y - 0.55f, tail.Z), V(0.78f, 0.62f, 0.62f)), Timber);
        foreach (var high in (float[])[-0.95f, -0.2f])
        {
            to.Add(SharpBox(V(0, tail.Y + high, tail.Z), V(0.82f, 0.07f, 0.66f)), Iron);
        }
        Beam(to, tip, tip + V(0.05f, -1.5f, 0.9f), half: 0.035f, Rope);
        Beam(to, tip, tip + V(-0.1f, -1.7f, 0.7f), half: 0.035f, Rope);
        // Stones to throw.
        foreach (var (x, y, z) in (ReadOnlySpan<(float, float, float)>)[(2.5f, 0.28f, -1.2f), (3.1f, 0.28f, -1.35f), (2.75f, 0.28f, -1.8f), (2.8f, 0.75f, -1.45f)])
        {
            to.Add(Ball(V(x, y, z), 0.33f), Stone, melt: 0);
        }
    }

    /// <summary>Adds a square beam between two points.</summary>
    static void Beam(SdfModel to, Vector3 from, Vector3 end, float half, PartMaterial material)
    {
        var middle = (from + end) / 2;
        var way = end - from;
        var pitch = MathF.Atan2(way.Z, way.Y) * 180 / MathF.PI;
        var roll = MathF.Asin(-way.X / way.Length()) * 180 / MathF.PI;
        to.Add(Box(middle, V(half, way.Length() / 2, half)).Turn(middle, pitch, 0, roll), material, melt: 0);
    }

    /// <summary>A pole with rags and a lantern, which marks roads under snow. The rags blow along x.</summary>
    static void WindPole(SdfModel to)
    {
        to.Add(SharpBox(V(0, 2.9f, 0), V(0.08f, 3.2f, 0.08f)), Timber);
        foreach (var (x, y, z) in (ReadOnlySpan<(float, float, float)>)[(0.24f, 0.1f, 0.1f), (-0.2f, 0.1f, 0.2f), (0, 0.12f, -0.26f)])
        {
            to.Add(Ball(V(x, y, z), V(0.3f, 0.24f, 0.28f)), Stone * 0.9f, melt: 0);
        }
        PartMaterial[] rags = [0xC23A2E, 0xE9A83A, 0xF2EAD8, 0x3E6EA8];
        for (var rag = 0; rag < rags.Length; rag++)
        {
            var from = V(0.05f, 5.85f - rag * 0.55f, 0);
            // Four pieces at different angles, as if the rag waved in the wind.
            for (var part = 0; part < 4; part++)
            {
                var end = from + V(0.52f, 0.10f - part * 0.07f, 0.22f * MathF.Sin(part * 1.9f + rag * 1.3f));
                var middle = (from + end) / 2;
                var way = end - from;
                to.Add(Box(middle, V(way.Length() / 2 + 0.02f, 0.2f - part * 0.035f, 0.018f))
                    // way.Y * 90 is roughly the slope of the piece in degrees.
                    .Turn(middle, 0, -MathF.Atan2(way.Z, way.X) * 180 / MathF.PI, way.Y * 90), rags[rag] * (1 - part % 2 * 0.12f), melt: 0);
                from = end;
            }
        }
        // The lantern on its arm.
        to.Add(SharpBox(V(0, 3.25f, 0.3f), V(0.045f, 0.045f, 0.32f)), Timber);
        to.Add(SharpBox(V(0, 3.17f, 0.52f), V(0.17f, 0.035f, 0.17f)), Iron);
        to.Add(SharpBox(V(0, 2.95f, 0.52f), V(0.13f, 0.2f, 0.13f)), Lit);
        to.Add(SharpBox(V(0, 2.73f, 0.52f), V(0.17f, 0.035f, 0.17f)), Iron);
    }
}
