using System.Numerics;
using System.Runtime.InteropServices;

namespace Builder.Art.Scenery;

/// <summary>Draws the models and fires into a painting, with light and shadows.</summary>
sealed partial class PictureScene
{
    /// <summary>Number of samples across a pixel, and also down it.</summary>
    const int SamplesAcross = 2;

    /// <summary>Pixel rows that a thread draws at a time.</summary>
    const int Band = 24;

    Shadows[] _sun = [], _sky = [];

    /// <summary>Computes the shadows of all models placed so far. Models that are placed later cast none.</summary>
    /// <param name="near">Radius in metres of the area in front of the viewer where shadows are detailed.</param>
    /// <param name="far">Radius in metres of the larger area where shadows are coarse. Beyond it there are none.</param>
    public void CastShadows(float near = 36, float far = 260)
    {
        // Two shadow maps for the sun, then two for the sky
        var jobs = new (float Radius, Vector3 Light, float Softness)[] { (near, land.Sun, .2f), (far, land.Sun, 1.5f), (near, Vector3.UnitY, 1.2f), (far, Vector3.UnitY, 5) };
        var maps = new Shadows[jobs.Length];
        Parallel.For(0, jobs.Length, i =>
        {
            var (radius, light, softness) = jobs[i];
            maps[i] = new(new(0, land.Height(0, 12), radius * .9f), radius, light, softness, CollectionsMarshal.AsSpan(_points), CollectionsMarshal.AsSpan(_indices));
        });
        _sun = maps[..2];
        _sky = maps[2..];
    }

    /// <summary>Returns the fractions of the sun's and the sky's light that reach a point.</summary>
    public (float Sun, float Sky) LightAt(Vector3 point, Vector3 normal) => (Seen(_sun, point, normal), .4f + .6f * Seen(_sky, point, normal));

    /// <summary>Returns the fraction of a light that reaches a point.</summary>
    static float Seen(Shadows[] maps, Vector3 point, Vector3 normal)
    {
        foreach (var map in maps)
        {
            if (map.Covers(point))
                return map.At(point, normal);
        }
        return 1;
    }

    /// <summary>Returns the light of fires on a surface, as a linear colour.</summary>
    public Vector3 LampLight(Vector3 point, Vector3 normal)
    {
        var sum = Vector3.Zero;
        foreach (var (place, color, reach) in _lamps)
        {
            var toLamp = place - point;
            float distance = toLamp.Length(), strength = MathF.Max(0, 1 - distance / reach);
            if (strength > 0)
                sum += color * (strength * strength * (Vector3.Dot(normal, toLamp) / MathF.Max(distance, .1f) * .5f + .5f));
        }
        return sum;
    }

    /// <summary>Draws all models, then the fires.</summary>
    public void Draw(Painting painting)
    {
        DrawModels(painting);
        foreach (var (place, size) in _fires)
            DrawFire(painting, place, size);
    }

    /// <summary>Draws a fire as soft sparks that rise and darken, like those of the game.</summary>
    void DrawFire(Painting painting, Vector3 place, float size)
    {
        var (core, rim) = HasColdFires ? (Air.Tone("#B0F0FF"), Air.Tone("#2A6AFF")) : (Air.Tone("#FFB040"), Air.Tone("#FF4A08"));
        painting.DrawGlow(place + new Vector3(0, size * .5f, 0), size * 2.2f, Vector3.Lerp(core, rim, .7f) * .3f);
        for (var spark = 0; spark < 44; spark++)
        {
            // Height in the fire: 0 at its foot, 1 at its top
            var way = Noise.Cell(spark, 1, seed: 3);
            var aside = (Noise.Cell(spark, 2, seed: 3) * 2 - 1) * .42f * (1 - way * .75f) + Noise.At(way * 2.5f, place.X + place.Z, seed: 4) * .2f * way;
            painting.DrawGlow(place + new Vector3(aside, way * 1.25f, 0) * size, size * (.3f - way * .18f), Vector3.Lerp(core, rim, MathF.Min(1, way * 1.3f)) * (.55f - way * .2f));
        }
        painting.DrawGlow(place + new Vector3(0, size * .28f, 0), size * .42f, Air.Tone(HasColdFires ? "#E8FCFF" : "#FFE890") * .85f);
    }

    /// <summary>Draws the models in bands of <see cref="Band"/> pixel rows, in parallel.</summary>
    void DrawModels(Painting painting)
    {
        var screen = new Vector3[_points.Count];
        Parallel.For(0, screen.Length, i =>
        {
            var point = _points[i];
            var (x, y, _) = painting.Project(point.X, point.Y, point.Z);
            screen[i] = new(x * SamplesAcross, y * SamplesAcross, 1 / point.Z);
        });
        const int Bands = Painting.Height / Band;
        var bands = new List<int>[Bands];
        for (var i = 0; i < Bands; i++)
            bands[i] = [];
        for (var i = 0; i < _indices.Count; i += 3)
        {
            Vector3 a = screen[_indices[i]], b = screen[_indices[i + 1]], c = screen[_indices[i + 2]];
            // Skips triangles that reach behind the viewer or too close to him. Z is 1 / distance.
            if (MathF.Min(a.Z, MathF.Min(b.Z, c.Z)) <= 0 || MathF.Max(a.Z, MathF.Max(b.Z, c.Z)) > 2)
                continue;
            var from = BandAt(MathF.Min(a.Y, MathF.Min(b.Y, c.Y)));
            var to = BandAt(MathF.Max(a.Y, MathF.Max(b.Y, c.Y)));
            for (var band = Math.Max(0, from); band <= Math.Min(Bands - 1, to); band++)
                bands[band].Add(i);
        }
        Parallel.For(0, Bands, band => DrawBand(painting, screen, band * Band, bands[band]));

        static int BandAt(float y) => (int)Math.Clamp(y / (Band * SamplesAcross), -1, Bands);
    }

    void DrawBand(Painting painting, Vector3[] screen, int top, List<int> triangles)
    {
        if (triangles.Count == 0)
            return;
        const int Wide = Painting.Width * SamplesAcross;
        // Starts with the land's depths, so that the land hides what is behind it.
        var buffer = new DepthBuffer(Wide, Band * SamplesAcross);
        for (var y = 0; y < Band; y++)
        {
            for (var x = 0; x < Painting.Width; x++)
                buffer.Depths.AsSpan(y * SamplesAcross * Wide + x * SamplesAcross, SamplesAcross).Fill(painting.NearnessAt(x, top + y));
            for (var i = 1; i < SamplesAcross; i++)
                Array.Copy(buffer.Depths, y * SamplesAcross * Wide, buffer.Depths, (y * SamplesAcross + i) * Wide, Wide);
        }
        Array.Fill(buffer.Owners, DepthBuffer.NoTriangle);
        var up = new Vector3(0, top * SamplesAcross, 0);
        foreach (var i in triangles)
            buffer.Fill(screen[_indices[i]] - up, screen[_indices[i + 1]] - up, screen[_indices[i + 2]] - up, i);

        Span<int> owners = stackalloc int[SamplesAcross * SamplesAcross];
        for (var y = 0; y < Band; y++)
            for (var x = 0; x < Painting.Width; x++)
            {
                var covered = 0;
                for (var i = 0; i < SamplesAcross * SamplesAcross; i++)
                {
                    owners[i] = buffer.Owners[(y * SamplesAcross + i / SamplesAcross) * Wide + x * SamplesAcross + i % SamplesAcross];
                    if (owners[i] != DepthBuffer.NoTriangle)
                        covered++;
                }
                if (covered == 0)
                    continue;
                // Computes a triangle's colour only once in each pixel, at its first sample.
                var sum = Vector3.Zero;
                var distance = 0f;
                for (var i = 0; i < SamplesAcross * SamplesAcross; i++)
                {
                    var owner = owners[i];
                    if (owner == DepthBuffer.NoTriangle || owners[..i].Contains(owner))
                        continue;
                    var (color, far) = Shade(painting, screen, owner, x * SamplesAcross + i % SamplesAcross + .5f, (top + y) * SamplesAcross + i / SamplesAcross + .5f);
                    sum += color * owners.Count(owner);
                    distance = far;
                }
                painting.Cover(x, top + y, sum / covered, covered / (float)(SamplesAcross * SamplesAcross), distance);
            }
    }

    /// <summary>Returns the colour and the distance of a triangle at a sample point.</summary>
    /// <param name="screen">Positions of all vertices on the screen, in samples; z is 1 / distance.</param>
    /// <param name="firstIndex">Index of the triangle's first vertex in <see cref="_indices"/>.</param>
    (Vector3 Color, float Distance) Shade(Painting painting, Vector3[] screen, int firstIndex, float x, float y)
    {
        int first = _indices[firstIndex], second = _indices[firstIndex + 1], third = _indices[firstIndex + 2];
        Vector3 a = screen[first], b = screen[second], c = screen[third];
        var area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        var v = ((x - a.X) * (c.Y - a.Y) - (y - a.Y) * (c.X - a.X)) / area;
        var w = ((b.X - a.X) * (y - a.Y) - (b.Y - a.Y) * (x - a.X)) / area;
        // Perspective-correct barycentric weights.
        var weights = new Vector3((1 - v - w) * a.Z, v * b.Z, w * c.Z);
        weights /= weights.X + weights.Y + weights.Z;
        Vector3 Mix(List<Vector3> values) => values[first] * weights.X + values[second] * weights.Y + values[third] * weights.Z;
        var point = Mix(_points);
        var colour = Mix(_colours);
        var shown = _glows[firstIndex / 3] ? Vector3.SquareRoot(colour) * 1.1f : Lit(painting, point, Vector3.Normalize(Mix(_normals)), colour);
        return (painting.Hazed(shown, point.Z, x / SamplesAcross, y / SamplesAcross), point.Z);
    }

    /// <summary>Returns the sun's light on a surface, 0 to 1. Surfaces that face slightly away still get some.</summary>
    /// <param name="facing">Cosine of the angle between the surface's normal and the sun.</param>
    public static float Wrap(float facing) => Air.Smooth(-.25f, .55f, facing);

    /// <summary>Returns the screen colour of a lit surface. Computes with linear colours, the squares of screen colours.</summary>
    Vector3 Lit(Painting painting, Vector3 point, Vector3 normal, Vector3 colour)
    {
        var (sunlight, skylight) = painting.Light;
        var sky = skylight * skylight;
        // The sun's part of full daylight, as a linear colour
        var sun = (sunlight + skylight) * (sunlight + skylight) - sky;
        var (sunPart, skyPart) = LightAt(point, normal);
        sunPart *= land.Sunshine(point.X, point.Z);
        var back = Vector3.Normalize(new Vector3(0, painting.Eye, 0) - point);
        var rim = 1 - MathF.Max(Vector3.Dot(normal, back), 0);
        var edgeGlow = rim * rim * rim * .35f;
        var facing = Vector3.Dot(normal, land.Sun);
        var light = sky * (float.Lerp(.55f, 1.1f, normal.Y * .5f + .5f) * skyPart) + sun * (Wrap(facing) * sunPart);
        var shine = (sky * .3f + sun * (Air.Smooth(-.5f, .4f, facing) * sunPart)) * (edgeGlow * Air.Smooth(-.5f, .3f, normal.Y));
        return Vector3.SquareRoot(colour * (light + LampLight(point, normal)) + shine);
    }
}
