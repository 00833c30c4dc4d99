using System.Numerics;
using static Builder.Models.Carpentry;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>A house, a bridge, and the walls, towers and gates of castles. Doors face +z.</summary>
public static class Buildings
{
    // "Triangles: 0" is for models with only flat faces, because KeepsFlatFaces exempts flat faces from the triangle limit.
    public static IEnumerable<Recipe> All() =>
    [
        new("house", Step: 0.052f, Triangles: 0, () => Figure.Of(House)) { KeepsFlatFaces = true },
        new("tower", 0.070f, 2000, () => Figure.Of(Tower)) { KeepsFlatFaces = true },
        new("castle_wall", 0.080f, 0, () => Figure.Of(Wall)) { KeepsFlatFaces = true },
        new("castle_gate", 0.085f, 4500, () => Figure.Of(Gate)) { KeepsFlatFaces = true },
        new("portcullis", 0.035f, 2400, () => Figure.Of(Portcullis)),
        new("bridge", 0.055f, 1600, () => Figure.Of(Bridge)) { KeepsFlatFaces = true },
    ];

    static void House(SdfModel to)
    {
        // The foundation and the ground floor.
        to.Add(SharpBox(V(0, 0.20f, 0), V(2.62f, 0.35f, 2.22f)), Stone);
        to.Add(SharpBox(V(0, 1.60f, 0), V(2.45f, 1.30f, 2.05f)), Plaster);
        // The gable, up to the roof.
        to.Add(Wedge(V(0, 2.9f, 0), halfX: 2.45f, rise: 2.04f, halfZ: 2.05f), Plaster);
        Roof(to, V(0, 5.10f, 0), halfSpan: 2.95f, drop: 2.45f, halfLength: 2.55f, Tile);
        // The timber of the front and the back.
        foreach (var z in (float[])[-2.08f, 2.08f])
        {
            foreach (var x in (float[])[-2.40f, -0.85f, 0.85f, 2.40f])
            {
                to.Add(SharpBox(V(x, 1.62f, z), V(0.11f, 1.28f, 0.09f)), Timber);
            }
            to.Add(SharpBox(V(0, 2.86f, z), V(2.42f, 0.12f, 0.12f)), Timber);
            to.Add(SharpBox(V(0, 3.80f, z), V(0.11f, 0.95f, 0.09f)), Timber);
            BothSides((s, _) => to.Add(SharpBox(V(s * 0.75f, 3.5f, z), V(0.95f, 0.08f, 0.07f)).Turn(V(s * 0.75f, 3.5f, z), 0, 0, -s * 42), Timber));
        }
        // The timber of the sides, and the windows.
        BothSides((s, _) =>
        {
            foreach (var z in (float[])[-1.95f, 0f, 1.95f])
            {
                to.Add(SharpBox(V(s * 2.46f, 1.62f, z), V(0.09f, 1.27f, 0.11f)), Timber);
            }
            to.Add(SharpBox(V(s * 2.46f, 2.74f, 0), V(0.11f, 0.10f, 2.1f)), Timber);
            Window(to, V(s * 2.47f, 1.95f, 1.0f), facesX: true);
            Window(to, V(s * 2.47f, 1.95f, -1.0f), facesX: true);
            Window(to, V(s * 1.62f, 1.95f, 2.08f), facesX: false);
        });
        Door(to, V(0, 0.48f, 2.08f), half: 0.56f, high: 1.95f);
        // The doorstep and the chimney.
        to.Add(SharpBox(V(0, 0.20f, 2.62f), V(0.85f, 0.20f, 0.38f)), Stone);
        to.Add(SharpBox(V(1.45f, 4.6f, -0.9f), V(0.34f, 1.0f, 0.34f)), Stone);
        to.Add(SharpBox(V(1.45f, 5.62f, -0.9f), V(0.43f, 0.11f, 0.43f)), Stone * 0.85f);
    }

    static void Battlements(SdfModel to, Vector3 middle, float radius, int count, PartMaterial stone)
    {
        for (var i = 0; i < count; i++)
        {
            var turn = i * 360f / count;
            to.Add(Box(middle + V(0, 0.28f, radius), V(radius * 1.55f / count, 0.34f, 0.17f), round: 0.05f).Turn(middle, 0, turn, 0), stone);
        }
    }

    /// <summary>Adds scattered stones that stick out of a round wall.</summary>
    static void Ashlar(SdfModel to, float radius, float low, float high, int count, PartMaterial stone)
    {
        for (var i = 0; i < count; i++)
        {
            var middle = V(0, low + (high - low) * (i * 0.7549f % 1), 0);
            to.Add(Box(middle + V(0, 0, radius), V(0.30f, 0.15f, 0.09f), round: 0.05f).Turn(middle, 0, i * 205.1f, 0), stone);
        }
    }

    static void Tower(SdfModel to)
    {
        // The foot, the wall and the gallery.
        to.Add(Drum(V(0, -0.2f, 0), height: 0.95f, bottomRadius: 2.15f, topRadius: 1.90f, round: 0.08f), Stone * 0.88f);
        to.Add(Drum(V(0, 0.5f, 0), 6.6f, 1.78f, 1.58f, round: 0), Stone);
        Ashlar(to, radius: 1.66f, low: 1.2f, high: 6.4f, count: 26, Stone * 1.09f);
        to.Add(Drum(V(0, 6.7f, 0), 0.55f, 1.62f, 2.02f, round: 0), Stone * 0.9f);
        to.Add(Drum(V(0, 7.2f, 0), 0.35f, 2.06f, 2.06f, round: 0), Stone);
        Battlements(to, V(0, 7.5f, 0), radius: 1.88f, count: 9, Stone);
        // The top room with its roof.
        to.Add(Drum(V(0, 7.4f, 0), 1.5f, 1.25f, 1.25f), Plaster);
        to.Add(Drum(V(0, 8.7f, 0), 2.7f, 1.90f, 0.06f, round: 0.05f), Blue);
        to.Add(Ball(V(0, 11.45f, 0), 0.15f), 0xD9AE54);
        Door(to, V(0, 0.35f, 1.88f), half: 0.52f, high: 1.8f);
        to.Add(SharpBox(V(0, 0.14f, 2.30f), V(0.8f, 0.18f, 0.36f)), Stone);
        // Lit windows.
        foreach (var (turn, high) in (ReadOnlySpan<(float, float)>)[(0, 4.1f), (120, 5.2f), (240, 3.4f)])
        {
            var middle = V(0, high, 0);
            to.Add(Box(middle + V(0, 0, 1.62f), V(0.30f, 0.55f, 0.14f), round: 0.04f).Turn(middle, 0, turn, 0), Stone * 0.8f);
            to.Add(Box(middle + V(0, 0, 1.64f), V(0.15f, 0.40f, 0.17f), round: 0.04f).Turn(middle, 0, turn, 0), Lit);
        }
    }

    static void Wall(SdfModel to)
    {
        // The wall with its foot, its upper band and the battlements.
        to.Add(SharpBox(V(0, 2.0f, 0), V(3.0f, 2.2f, 0.65f)), Stone);
        to.Add(SharpBox(V(0, 0.15f, 0), V(3.02f, 0.40f, 0.82f)), Stone * 0.88f);
        // The upper band hardly protrudes, or its dark underside would look like a line.
        to.Add(SharpBox(V(0, 4.15f, 0), V(3.02f, 0.13f, 0.652f)), Stone * 0.88f);
        for (var i = 0; i < 4; i++)
        {
            to.Add(SharpBox(V(-2.25f + i * 1.5f, 4.6f, 0.48f), V(0.44f, 0.42f, 0.17f)), Stone);
        }
        // Stones that stick out of both sides, at scattered heights.
        for (var i = 0; i < 12; i++)
        {
            var scatter = i * 0.618f % 1;
            to.Add(SharpBox(V(-2.5f + i * 1.93f % 5, 0.9f + scatter * 2.8f, i % 2 == 0 ? 0.62f : -0.62f), V(0.34f, 0.17f, 0.10f)), Stone * 1.09f);
        }
    }

    static void Portcullis(SdfModel to)
    {
        for (var i = -3; i <= 3; i++)
        {
            to.Add(Cone(V(i * 0.44f, 0.05f, 0), V(i * 0.44f, 3.4f, 0), 0.08f), 0x5A5F69);
        }
        for (var i = 0; i < 4; i++)
        {
            to.Add(Cone(V(-1.5f, 0.55f + i * 0.8f, 0), V(1.5f, 0.55f + i * 0.8f, 0), 0.075f), 0x4A4F59);
        }
    }

    static void Gate(SdfModel to)
    {
        // The wall with its arch, and the battlements.
        var arch = Join(SharpBox(V(0, 1.2f, 0), V(1.55f, 1.9f, 3)), Drum(V(0, 0, 0), height: 6, bottomRadius: 1.55f, topRadius: 1.55f, round: 0).Turn(Vector3.Zero, 90, 0, 0).Move(V(0, 3.0f, -3)));
        // The wall consists of flat boxes, because a wall with a cut arch would crumple. The rim of the arch hides their steps.
        to.Add(SharpBox(V(0, 5.38f, 0), V(1.6f, 0.82f, 0.95f)), Stone);
        BothSides((s, _) =>
        {
            to.Add(SharpBox(V(s * 1.265f, 4.405f, 0), V(0.335f, 0.155f, 0.95f)), Stone);
            to.Add(SharpBox(V(s * 1.46f, 4.035f, 0), V(0.14f, 0.215f, 0.95f)), Stone);
            to.Add(SharpBox(V(s * 2.1f, 3, 0), V(0.5f, 3.2f, 0.95f)), Stone);
        });
        to.Add(arch.Grow(0.28f).And(SharpBox(V(0, 3, 0), V(2.4f, 3.2f, 1.08f))).Cut(arch), Stone * 0.86f);
        to.Add(SharpBox(V(0, 6.15f, 0), V(2.6f, 0.13f, 0.952f)), Stone * 0.88f);
        for (var i = 0; i < 4; i++)
        {
            to.Add(SharpBox(V(-1.6f + i * 1.07f, 6.6f, 0.78f), V(0.33f, 0.42f, 0.17f)), Stone);
        }
        // On each side of the gate, a tower with a roof and a banner.
        BothSides((s, _) =>
        {
            var foot = V(s * 3.35f, 0, 0);
            to.Add(Drum(foot - V(0, 0.2f, 0), 1.0f, 1.55f, 1.36f, round: 0), Stone * 0.88f);
            to.Add(Drum(foot, 7.2f, 1.28f, 1.16f, round: 0), Stone);
            to.Add(Drum(foot + V(0, 7.0f, 0), 0.7f, 1.18f, 1.50f, round: 0), Stone * 0.88f);
            Battlements(to, foot + V(0, 7.65f, 0), radius: 1.36f, count: 7, Stone);
            to.Add(Drum(foot + V(0, 7.7f, 0), 2.6f, 1.24f, 0.05f, round: 0.04f), Blue);
            to.Add(Box(foot + V(0, 4.6f, 1.24f), V(0.48f, 1.15f, 0.05f), round: 0.02f), 0xA23A32);
            to.Paint(SharpBox(foot + V(0, 4.6f, 1.24f), V(0.15f, 0.15f, 0.2f)).Turn(foot + V(0, 4.6f, 1.24f), 0, 0, 45), 0xE0BA62);
            to.Add(Cone(foot + V(-0.56f, 5.78f, 1.26f), foot + V(0.56f, 5.78f, 1.26f), 0.07f), Timber);
        });
        // The portcullis, raised into the arch.
        for (var i = -3; i <= 3; i++)
        {
            to.Add(Cone(V(i * 0.44f, 3.4f, 0), V(i * 0.44f, 4.9f, 0), 0.085f), 0x5A5F69);
        }
        to.Add(Cone(V(-1.5f, 3.7f, 0), V(1.5f, 3.7f, 0), 0.085f), 0x5A5F69);
    }

    static void Bridge(SdfModel to)
    {
        float Rise(float z) => 0.55f * (1 - z * z / 9);
        for (var i = -11; i <= 11; i++)
        {
            var z = i * 0.27f;
            to.Add(Box(V(0, Rise(z), z), V(1.15f, 0.06f, 0.115f), round: 0.02f), i % 3 == 0 ? Plank * 0.9f : Plank);
            // Closes the gaps between the planks, through which characters would sink.
            to.Add(SharpBox(V(0, Rise(z) - 0.02f, z), V(1.1f, 0.05f, 0.15f)), Timber);
        }
        // On each side, a beam below the planks and a railing above them.
        BothSides((s, _) =>
        {
            var beam = Enumerable.Range(-6, 13).Select(i => V(s * 0.95f, Rise(i * 0.5f) - 0.15f, i * 0.5f)).ToArray();
            to.Add(Tube(0.12f, 0.12f, beam), Timber);
            to.Add(Tube(0.065f, 0.065f, [.. beam.Select(point => point + V(s * 0.16f, 1.05f, 0))]), Timber);
            foreach (var z in (float[])[-2.9f, -1.45f, 0, 1.45f, 2.9f])
            {
                to.Add(SharpBox(V(s * 1.11f, Rise(z) + 0.38f, z), V(0.10f, 0.82f, 0.10f)), Timber);
                to.Add(Ball(V(s * 1.11f, Rise(z) + 1.24f, z), 0.12f), Timber);
            }
        });
    }
}
