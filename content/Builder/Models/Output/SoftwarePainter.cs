using System.Numerics;
using SkiaSharp;

namespace Builder.Models;

/// <summary>Draws meshes in the game's light, without a graphics card.</summary>
sealed class SoftwarePainter
{
    /// <summary>Supersampling: number of samples per pixel in each direction. The pixel gets their mean.</summary>
    const int SamplesPerSide = 2;

    static readonly Vector3 Background = new(0.62f, 0.72f, 0.80f);

    readonly int _size;
    readonly int _fineSize;
    readonly Vector3 _eye, _right, _up, _ahead;
    readonly float _zoom;
    readonly float[] _depth;
    readonly Vector3[] _light;
    readonly Surface[] _surfaces;
    readonly Vector3 _middle;
    readonly float _radius;
    SoftwarePainter? _litBefore;

    public SoftwarePainter(int size, Vector3 middle, float radius, float turn, float tilt)
        : this(size, middle, radius, Vector3.Transform(-Vector3.UnitZ, Angles.Turn(-tilt, turn, 0)))
    {
    }

    SoftwarePainter(int size, Vector3 middle, float radius, Vector3 look)
    {
        _middle = middle;
        _radius = radius;
        _size = size;
        _fineSize = size * SamplesPerSide;
        _depth = new float[_fineSize * _fineSize];
        _light = new Vector3[_fineSize * _fineSize];
        _surfaces = new Surface[_fineSize * _fineSize];
        Array.Fill(_depth, float.MaxValue);
        Array.Fill(_light, Background);
        const float Distance = 3.4f;
        _eye = middle - look * radius * Distance;
        _ahead = look;
        _right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, look));
        _up = Vector3.Cross(look, _right);
        _zoom = _fineSize * 0.5f * Distance * 0.97f;
    }

    /// <summary>Shadow map. Only meshes drawn into it before <see cref="Finish"/> cast shadows.</summary>
    public SoftwarePainter? Sun { get; private set; }

    Vector3 ToSun => Vector3.Normalize(_right * -0.45f + Vector3.UnitY * 0.75f - _ahead * 0.6f);

    public SoftwarePainter CreateShadowMap() => Sun = new(_size / 2, _middle, _radius, -ToSun);

    /// <summary>Reuses the light of a finished picture from the same viewpoint, to save time.</summary>
    public void ReuseLight(SoftwarePainter other)
    {
        Sun = other.Sun;
        _litBefore = other;
    }

    /// <summary>Draws the ground. Call it before <see cref="Draw"/>, because it overwrites the depth of meshes.</summary>
    public void DrawGround(float height)
    {
        for (var y = 0; y < _fineSize; y++)
        {
            for (var x = 0; x < _fineSize; x++)
            {
                var ray = Vector3.Normalize(_ahead + _right * ((x - _fineSize / 2f) / _zoom) - _up * ((y - _fineSize / 2f) / _zoom));
                var distance = (height - _eye.Y) / ray.Y;
                if (ray.Y >= -0.01f || distance <= 0)
                    continue;
                var clearness = MathF.Exp(-distance / (_eye - new Vector3(0, height, 0)).Length() * 0.35f);
                _light[y * _fineSize + x] = Vector3.Lerp(Background, new(0.58f, 0.68f, 0.40f), clearness);
                _depth[y * _fineSize + x] = Vector3.Dot(ray, _ahead) * distance;
            }
        }
    }

    /// <param name="isFace">Whether the paint function of <see cref="Finish"/> recolours the mesh, for example to add stubble to a face.</param>
    public void Draw(ModelMesh mesh, Matrix4x4[]? skin, Matrix4x4 place, Vector3 tint, bool isFace = false)
    {
        var corners = Array.ConvertAll(mesh.Vertices, vertex => Place(vertex with { Colour = vertex.Colour * tint }, skin, place));
        var plainKind = isFace ? Kind.Face : Kind.Plain;
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            Fill(corners[mesh.Indices[i]], corners[mesh.Indices[i + 1]], corners[mesh.Indices[i + 2]], i < mesh.FirstGlowing ? plainKind : Kind.Glowing);
        }
    }

    /// <param name="isCutOut">Whether the background is transparent.</param>
    /// <param name="paint">Recolours meshes that were drawn with isFace: gets a position and its colour, and returns the new colour. Null to recolour nothing.</param>
    public SKBitmap Finish(bool isCutOut = false, Func<Vector3, Vector3, Vector3>? paint = null)
    {
        var pixels = new SKColor[_size * _size];
        Parallel.For(0, _size, y =>
        {
            for (var x = 0; x < _size; x++)
            {
                var sum = Vector3.Zero;
                var covered = 0;
                for (var i = 0; i < SamplesPerSide * SamplesPerSide; i++)
                {
                    var finePixel = (y * SamplesPerSide + i / SamplesPerSide) * _fineSize + x * SamplesPerSide + i % SamplesPerSide;
                    if (isCutOut && _depth[finePixel] == float.MaxValue)
                        continue;
                    sum += LightAt(finePixel, paint);
                    covered++;
                }
                if (covered == 0)
                    continue;
                var colour = Vector3.Clamp(sum / covered, Vector3.Zero, Vector3.One) * 255;
                pixels[y * _size + x] = new((byte)colour.X, (byte)colour.Y, (byte)colour.Z, (byte)(covered * 255 / (SamplesPerSide * SamplesPerSide)));
            }
        });
        // Sets all pixels at once, because SetPixel creates a canvas each time.
        return new SKBitmap(new SKImageInfo(_size, _size, SKColorType.Rgba8888, SKAlphaType.Unpremul)) { Pixels = pixels };
    }

    Corner Place(Vertex vertex, Matrix4x4[]? skin, Matrix4x4 place)
    {
        var point = vertex.Point;
        var normal = vertex.Normal;
        if (skin != null)
        {
            point = Vector3.Zero;
            normal = Vector3.Zero;
            for (var i = 0; i < 4; i++)
            {
                var matrix = skin[vertex.Follow.Bone(i)];
                point += Vector3.Transform(vertex.Point, matrix) * vertex.Follow.Weight(i);
                normal += Vector3.TransformNormal(vertex.Normal, matrix) * vertex.Follow.Weight(i);
            }
        }
        point = Vector3.Transform(point, place);
        normal = Vector3.TransformNormal(normal, place);
        return new(Project(point), point, normal, vertex.Colour);
    }

    /// <summary>Projects a point onto the screen: x and y in samples (see <see cref="SamplesPerSide"/>), z as the depth.</summary>
    Vector3 Project(Vector3 point)
    {
        var fromEye = point - _eye;
        var depth = Vector3.Dot(fromEye, _ahead);
        return new(_fineSize / 2f + Vector3.Dot(fromEye, _right) / depth * _zoom, _fineSize / 2f - Vector3.Dot(fromEye, _up) / depth * _zoom, depth);
    }

    /// <summary>Draws a triangle into the pixels where nothing nearer is drawn yet.</summary>
    void Fill(in Corner a, in Corner b, in Corner c, Kind kind)
    {
        var area = Area(a.Screen, b.Screen, c.Screen);
        if (area <= 0 || a.Screen.Z <= 0 || b.Screen.Z <= 0 || c.Screen.Z <= 0)
            return;
        var low = Vector3.Min(a.Screen, Vector3.Min(b.Screen, c.Screen));
        var high = Vector3.Max(a.Screen, Vector3.Max(b.Screen, c.Screen));
        for (var y = Math.Max(0, (int)low.Y); y <= Math.Min(_fineSize - 1, (int)high.Y + 1); y++)
        {
            for (var x = Math.Max(0, (int)low.X); x <= Math.Min(_fineSize - 1, (int)high.X + 1); x++)
            {
                var pixel = new Vector3(x + 0.5f, y + 0.5f, 0);
                var u = Area(b.Screen, c.Screen, pixel) / area;
                var v = Area(c.Screen, a.Screen, pixel) / area;
                var w = Area(a.Screen, b.Screen, pixel) / area;
                if (u < 0 || v < 0 || w < 0)
                    continue;
                var depth = a.Screen.Z * u + b.Screen.Z * v + c.Screen.Z * w;
                if (depth >= _depth[y * _fineSize + x])
                    continue;
                _depth[y * _fineSize + x] = depth;
                _surfaces[y * _fineSize + x] = new(
                    a.Point * u + b.Point * v + c.Point * w,
                    a.Normal * u + b.Normal * v + c.Normal * w,
                    a.Colour * u + b.Colour * v + c.Colour * w,
                    kind);
            }
        }
    }

    Vector3 LightAt(int pixel, Func<Vector3, Vector3, Vector3>? paint)
    {
        ref readonly var surface = ref _surfaces[pixel];
        if (surface.Kind == Kind.None)
            return _light[pixel];
        // Copies the light from the earlier picture if the surface is the same.
        if (_litBefore != null && _litBefore._surfaces[pixel] == surface)
        {
            _light[pixel] = _litBefore._light[pixel];
            return _light[pixel];
        }
        var colour = surface.Kind == Kind.Face && paint != null ? paint(surface.Point, surface.Colour) : surface.Colour;
        var light = surface.Kind == Kind.Glowing ? colour * 1.15f : Shade(surface.Point, surface.Normal, colour);
        _light[pixel] = Display(light);
        return _light[pixel];
    }

    /// <summary>Returns twice the area of a triangle on the screen; negative if its back is visible.</summary>
    static float Area(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    Vector3 Shade(Vector3 point, Vector3 normal, Vector3 colour)
    {
        normal = Vector3.Normalize(normal);
        var toSun = ToSun;
        var toEye = Vector3.Normalize(_eye - point);
        var facing = Vector3.Dot(normal, toSun);
        // With a shadow map, the light fades more gradually towards the unlit side.
        var lit = Sun == null ? Smooth(-0.25f, 0.55f, facing) : Smooth(-0.30f, 0.95f, facing) * float.Lerp(0.42f, 1, Sun.Reach(point));
        var sky = Vector3.Lerp(new(0.30f, 0.24f, 0.22f), new(0.42f, 0.55f, 0.75f), normal.Y * 0.5f + 0.5f);
        var sunStrength = Sun == null ? 1 : 1.18f;
        var light = colour * (sky * 0.75f + new Vector3(1.55f, 1.30f, 1.0f) * (lit * sunStrength));
        var rim = MathF.Pow(1 - MathF.Max(Vector3.Dot(normal, toEye), 0), 3.5f);
        light += rim * 0.45f * Smooth(-0.2f, 0.6f, normal.Y + 0.3f) * new Vector3(0.55f, 0.62f, 0.75f);
        var shine = MathF.Pow(MathF.Max(Vector3.Dot(normal, Vector3.Normalize(toSun + toEye)), 0), 40);
        return light + new Vector3(shine * 0.18f * lit);
    }

    /// <summary>Shadow map lookup with soft edges: 0 in shadow, 1 lit.</summary>
    float Reach(Vector3 point)
    {
        const int Taps = 2, Apart = 2;
        // Keeps a surface from casting a shadow on itself.
        const float Bias = 0.007f;
        var seen = Project(point);
        var litTaps = 0;
        for (var i = -Taps; i <= Taps; i++)
        {
            for (var j = -Taps; j <= Taps; j++)
            {
                var x = (int)seen.X + i * Apart;
                var y = (int)seen.Y + j * Apart;
                var isOutside = x < 0 || y < 0 || x >= _fineSize || y >= _fineSize;
                if (isOutside || _depth[y * _fineSize + x] > seen.Z - Bias)
                    litTaps++;
            }
        }
        return litTaps / (float)((2 * Taps + 1) * (2 * Taps + 1));
    }

    static Vector3 Display(Vector3 light)
    {
        light = Vector3.Max(light, Vector3.Zero);
        return new(Display(light.X), Display(light.Y), Display(light.Z));
    }

    /// <summary>Converts linear light to sRGB. Compresses bright light, so that folds in bright cloth stay visible.</summary>
    static float Display(float light)
    {
        const float Knee = 0.55f;
        if (light >= Knee)
            light = 1 - (1 - Knee) * MathF.Exp((Knee - light) / (1 - Knee));
        return MathF.Pow(light, 1 / 2.2f);
    }

    static float Smooth(float low, float high, float value)
    {
        var part = Math.Clamp((value - low) / (high - low), 0, 1);
        return part * part * (3 - 2 * part);
    }

    enum Kind : byte { None, Plain, Glowing, Face }

    readonly record struct Surface(Vector3 Point, Vector3 Normal, Vector3 Colour, Kind Kind);

    readonly record struct Corner(Vector3 Screen, Vector3 Point, Vector3 Normal, Vector3 Colour);
}
