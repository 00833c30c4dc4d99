using System.Numerics;
using System.Runtime.InteropServices;

namespace Builder.Art.Scenery;

/// <summary>The game's own models on the land of a painting, with the shadows that they cast on it and on each other.</summary>
/// <param name="models">the folder of the model files</param>
/// <param name="water">where it stands, things float</param>
sealed class Staging(Terrain land, string models, float water = float.MinValue)
{
    /// <summary>So many samples a pixel in each direction.</summary>
    const int Fine = 3;

    /// <summary>Rows that one core draws at a time.</summary>
    const int Band = 24;

    readonly List<Vector3> _points = [], _normals = [], _colours = [];
    readonly List<int> _indices = [];
    readonly List<bool> _glows = [];
    readonly List<Vector3> _figures = [];
    readonly List<(Vector3 Place, Vector3 Color, float Reach)> _lamps = [];
    readonly List<(Vector3 Place, float Size)> _fires = [];
    Shadows[] _sun = [], _sky = [];

    /// <summary>Blue flames, as the dead have them.</summary>
    public bool HasColdFires { get; init; }

    /// <summary>Something that stands still; <paramref name="turn"/> counts in degrees from the viewer's own direction to the right.</summary>
    public void Put(string model, float x, float z, float turn = 0, float size = 1, float lift = 0, Vector3? tint = null) =>
        Add(Find(model).For(size * Painting.Focus / z), null, Matrix4x4.Identity, Place(x, z, turn, size, lift), tint ?? Vector3.One);

    /// <summary>A figure at a moment of a movement, with what it usually carries.</summary>
    public void Figure(string model, string clip, float time, float x, float z, float turn = 0, float size = 1, float lift = 0)
    {
        var (figure, place) = (Find(model), Place(x, z, turn, size, lift));
        _figures.Add(place.Translation);
        Add(figure.For(size * Painting.Focus / z), figure.Pose(clip, time), Matrix4x4.Identity, place, Vector3.One);
        foreach (var (name, node) in Models.Recipes.Find(model).Make().Carries)
        {
            var carried = Find(name);
            var mesh = carried.For(size * Painting.Focus / z);
            // What has bones of its own, as hair, brings the one that it hangs on.
            var own = mesh.Bones.Length > 0 ? Matrix4x4.CreateTranslation(-carried.PlaceOf(node).Translation) : Matrix4x4.Identity;
            Add(mesh, null, own * figure.PlaceOf(node, clip, time), place, Vector3.One);
        }
    }

    /// <summary>A fire that shines on what is near.</summary>
    /// <param name="high">where its flames begin</param>
    public void Fire(float x, float z, float high, float size)
    {
        var place = new Vector3(x, land.Height(x, z) + high, z);
        _fires.Add((place, size));
        _lamps.Add((place + new Vector3(0, size * .6f, 0), HasColdFires ? new(.5f, 1, 2.6f) : new(2.8f, 1.15f, .3f), MathF.Min(size * 11, 18)));
    }

    /// <summary>A royal seat: a keep that rises from its towers and walls. It is some 50 m wide.</summary>
    public void Castle(float x, float z, float size)
    {
        foreach (var (aside, behind, tall, lift) in ((float, float, float, float)[])[(0, 22, 2.5f, 9), (-8.5f, 18, 2, 5), (8, 16, 1.9f, 6), (-3.5f, 10, 1.5f, 4), (4.5f, 9, 1.35f, 3), (-15, 10, 1.6f, 1), (15.5f, 11, 1.5f, 1), (-25, 0, 1.35f, 0), (-12, 0, 1.1f, 0), (12, 0, 1.1f, 0), (25, 0, 1.35f, 0)])
            Put("tower", x + aside * size, z + behind * size, 180, tall * size, lift * size);
        Put("castle_gate", x, z, 180, 1.05f * size);
        foreach (float aside in (float[])[-22, -15.5f, -9, 9, 15.5f, 22]) Put("castle_wall", x + aside * size, z, 180, 1.15f * size);
        foreach (float aside in (float[])[-9, -3, 3, 9]) Put("castle_wall", x + aside * size, z + 8 * size, 180, 1.4f * size, 2 * size);
    }

    /// <summary>Spreads models over the land that the viewer sees, the more the nearer. None stands before a figure or in it.</summary>
    /// <param name="where">how likely something stands at (x, z): 0 to 1</param>
    public void Scatter(int seed, int count, float nearest, float farthest, (float Least, float Most) size, Func<float, float, float> where, params string[] choice)
    {
        for (int i = 0; i < count; i++)
        {
            float Chance(int of) => Noise.Cell(i, of, seed);
            float z = nearest + (farthest - nearest) * Chance(1) * Chance(2), x = (Chance(3) - .5f) * (z * 1.35f + 6);
            if (Chance(4) < where(x, z) && !_figures.Exists(figure => z < figure.Z + 1.5f && MathF.Abs(x / z - figure.X / figure.Z) < 1.1f / figure.Z)) Put(choice[(int)(Chance(5) * (choice.Length - .01f))], x, z, Chance(6) * 360, float.Lerp(size.Least, size.Most, Chance(7)), -.06f);
        }
    }

    SceneModel Find(string model) => SceneModel.Load(Path.Combine(models, model + ".glb"));

    Matrix4x4 Place(float x, float z, float turn, float size, float lift) =>
        Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, MathF.Max(land.Height(x, z), water) + lift, z);

    void Add(SceneModel.Level mesh, Matrix4x4[]? pose, Matrix4x4 hold, Matrix4x4 place, Vector3 tint)
    {
        int first = _points.Count;
        // The files are mirrored on x.
        var all = hold * Matrix4x4.CreateScale(-1, 1, 1) * place;
        for (int i = 0; i < mesh.Points.Length; i++)
        {
            var (point, normal) = (mesh.Points[i], mesh.Normals[i]);
            if (pose != null)
            {
                (point, normal) = (Vector3.Zero, Vector3.Zero);
                for (int bone = 0; bone < 4; bone++)
                {
                    var matrix = pose[(int)mesh.Bones[i][bone]];
                    point += Vector3.Transform(mesh.Points[i], matrix) * mesh.Weights[i][bone];
                    normal += Vector3.TransformNormal(mesh.Normals[i], matrix) * mesh.Weights[i][bone];
                }
            }
            _points.Add(Vector3.Transform(point, all));
            _normals.Add(Vector3.Normalize(Vector3.TransformNormal(normal, all)));
            _colours.Add(mesh.Colours[i] * tint);
        }
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            _indices.AddRange([first + mesh.Indices[i], first + mesh.Indices[i + 2], first + mesh.Indices[i + 1]]);
            _glows.Add(i >= mesh.FirstGlowing);
        }
    }

    /// <summary>Works out the shadows, once all stand in their places.</summary>
    /// <param name="near">how far from the viewer they are fine</param>
    public void CastShadows(float near = 36, float far = 260)
    {
        var jobs = new (float Radius, Vector3 Light, float Softness)[] { (near, land.Sun, .2f), (far, land.Sun, 1.5f), (near, Vector3.UnitY, 1.2f), (far, Vector3.UnitY, 5) };
        var maps = new Shadows[jobs.Length];
        Parallel.For(0, jobs.Length, i =>
        {
            var (radius, light, softness) = jobs[i];
            maps[i] = new(new(0, land.Height(0, radius * .9f), radius * .9f), radius, light, softness, CollectionsMarshal.AsSpan(_points), CollectionsMarshal.AsSpan(_indices));
        });
        (_sun, _sky) = (maps[..2], maps[2..]);
    }

    /// <summary>How much of the sun and of the sky a place sees: 0 to 1.</summary>
    public (float Sun, float Sky) LightAt(Vector3 point, Vector3 normal)
    {
        float Seen(Shadows[] maps) => maps.FirstOrDefault(map => map.Covers(point))?.At(point, normal) ?? 1;
        return (Seen(_sun), .4f + .6f * Seen(_sky));
    }

    /// <summary>What lamps add to a surface, as a square of what the screen shows.</summary>
    public Vector3 LampLight(Vector3 point, Vector3 normal)
    {
        var sum = Vector3.Zero;
        foreach (var (place, color, reach) in _lamps)
        {
            var way = place - point;
            float away = way.Length(), share = MathF.Max(0, 1 - away / reach);
            if (share > 0) sum += color * (share * share * (Vector3.Dot(normal, way) / MathF.Max(away, .1f) * .5f + .5f));
        }
        return sum;
    }

    /// <summary>Draws all of it.</summary>
    public void Draw(Painting painting)
    {
        DrawModels(painting);
        foreach (var (place, size) in _fires) Burn(painting, place, size);
    }

    /// <summary>Flames of soft sparks that rise and redden, as the game has them.</summary>
    void Burn(Painting painting, Vector3 place, float size)
    {
        var (core, rim) = HasColdFires ? (Air.Tone("#B0F0FF"), Air.Tone("#2A6AFF")) : (Air.Tone("#FFB040"), Air.Tone("#FF4A08"));
        painting.Glow(place + new Vector3(0, size * .5f, 0), size * 2.2f, Vector3.Lerp(core, rim, .7f) * .3f);
        for (int spark = 0; spark < 44; spark++)
        {
            float way = Noise.Cell(spark, 1, 3), aside = (Noise.Cell(spark, 2, 3) * 2 - 1) * .42f * (1 - way * .75f) + Noise.At(way * 2.5f, place.X + place.Z, 4) * .2f * way;
            painting.Glow(place + new Vector3(aside, way * 1.25f, 0) * size, size * (.3f - way * .18f), Vector3.Lerp(core, rim, MathF.Min(1, way * 1.3f)) * (.55f - way * .2f));
        }
    }

    void DrawModels(Painting painting)
    {
        var screen = new Vector3[_points.Count];
        Parallel.For(0, screen.Length, i =>
        {
            var point = _points[i];
            var (x, y, _) = painting.Project(point.X, point.Y, point.Z);
            screen[i] = new(x * Fine, y * Fine, 1 / point.Z);
        });
        const int Bands = Painting.Height / Band;
        var bands = new List<int>[Bands];
        for (int i = 0; i < Bands; i++) bands[i] = [];
        for (int i = 0; i < _indices.Count; i += 3)
        {
            Vector3 a = screen[_indices[i]], b = screen[_indices[i + 1]], c = screen[_indices[i + 2]];
            // What reaches behind the viewer is left out.
            if (MathF.Min(a.Z, MathF.Min(b.Z, c.Z)) <= 0 || MathF.Max(a.Z, MathF.Max(b.Z, c.Z)) > 2) continue;
            int from = (int)Math.Clamp(MathF.Min(a.Y, MathF.Min(b.Y, c.Y)) / (Band * Fine), -1, Bands), to = (int)Math.Clamp(MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) / (Band * Fine), -1, Bands);
            for (int band = Math.Max(0, from); band <= Math.Min(Bands - 1, to); band++) bands[band].Add(i);
        }
        Parallel.For(0, Bands, band => DrawBand(painting, screen, band * Band, bands[band]));
    }

    void DrawBand(Painting painting, Vector3[] screen, int top, List<int> triangles)
    {
        if (triangles.Count == 0) return;
        const int Wide = Painting.Width * Fine;
        var buffer = new DepthBuffer(Wide, Band * Fine);
        for (int y = 0; y < Band * Fine; y++)
            for (int x = 0; x < Wide; x++) buffer.Depths[y * Wide + x] = painting.NearnessAt(x / Fine, top + y / Fine);
        Array.Fill(buffer.Owners, DepthBuffer.Nobody);
        var up = new Vector3(0, top * Fine, 0);
        foreach (int i in triangles) buffer.Fill(screen[_indices[i]] - up, screen[_indices[i + 1]] - up, screen[_indices[i + 2]] - up, i);

        Span<int> owners = stackalloc int[Fine * Fine];
        for (int y = 0; y < Band; y++)
            for (int x = 0; x < Painting.Width; x++)
            {
                int covered = 0;
                for (int i = 0; i < Fine * Fine; i++)
                {
                    owners[i] = buffer.Owners[(y * Fine + i / Fine) * Wide + x * Fine + i % Fine];
                    if (owners[i] != DepthBuffer.Nobody) covered++;
                }
                if (covered == 0) continue;
                // Each triangle is lit once a pixel, where its first sample lies.
                var (sum, distance) = (Vector3.Zero, 0f);
                for (int i = 0; i < Fine * Fine; i++)
                {
                    int owner = owners[i];
                    if (owner == DepthBuffer.Nobody || owners[..i].Contains(owner)) continue;
                    var (color, far) = Shade(painting, screen, owner, x * Fine + i % Fine + .5f, (top + y) * Fine + i / Fine + .5f);
                    sum += color * owners.Count(owner);
                    distance = far;
                }
                painting.Cover(x, top + y, sum / covered, covered / (float)(Fine * Fine), distance);
            }
    }

    (Vector3 Color, float Distance) Shade(Painting painting, Vector3[] screen, int triangle, float x, float y)
    {
        int first = _indices[triangle], second = _indices[triangle + 1], third = _indices[triangle + 2];
        Vector3 a = screen[first], b = screen[second], c = screen[third];
        float area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        float v = ((x - a.X) * (c.Y - a.Y) - (y - a.Y) * (c.X - a.X)) / area, w = ((b.X - a.X) * (y - a.Y) - (b.Y - a.Y) * (x - a.X)) / area;
        // Shares of the picture become shares of the thing itself.
        var shares = new Vector3((1 - v - w) * a.Z, v * b.Z, w * c.Z);
        shares /= shares.X + shares.Y + shares.Z;
        Vector3 Mix(List<Vector3> values) => values[first] * shares.X + values[second] * shares.Y + values[third] * shares.Z;
        var (point, colour) = (Mix(_points), Mix(_colours));
        var shown = _glows[triangle / 3] ? Vector3.SquareRoot(colour) * 1.1f : Lit(painting, point, Vector3.Normalize(Mix(_normals)), colour);
        return (painting.Hazed(shown, point.Z, x / Fine, y / Fine), point.Z);
    }

    /// <summary>The sun reaches a little around things.</summary>
    public static float Wrap(float facing) => Air.Smooth(-.25f, .55f, facing);

    /// <summary>As the game lights it: light adds up as squares of what the screen shows.</summary>
    Vector3 Lit(Painting painting, Vector3 point, Vector3 normal, Vector3 colour)
    {
        var (sunlight, skylight) = painting.Light;
        var (sky, sun) = (skylight * skylight, (sunlight + skylight) * (sunlight + skylight) - skylight * skylight);
        var (sunPart, skyPart) = LightAt(point, normal);
        sunPart *= land.Sunshine(point.X, point.Z);
        var back = Vector3.Normalize(new Vector3(0, painting.Eye, 0) - point);
        float rim = 1 - MathF.Max(Vector3.Dot(normal, back), 0), facing = Vector3.Dot(normal, land.Sun);
        var light = sky * (float.Lerp(.55f, 1.1f, normal.Y * .5f + .5f) * skyPart) + sun * (Wrap(facing) * sunPart);
        var shine = (sky * .3f + sun * (Air.Smooth(-.5f, .4f, facing) * sunPart)) * (rim * rim * rim * .35f * Air.Smooth(-.5f, .3f, normal.Y));
        return Vector3.SquareRoot(colour * (light + LampLight(point, normal)) + shine);
    }
}
