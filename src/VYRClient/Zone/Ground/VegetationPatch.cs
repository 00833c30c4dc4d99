using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>The plants and pebbles on one square of land, as one mesh.</summary>
public sealed class VegetationPatch
{
    public const int Size = 8;

    const int Tries = 330, VertexStep = 192, MaxVertices = 20 * VertexStep;

    /// <summary>Approximate width, in metres, of grass clumps, flower beds and areas with one colour of flowers.</summary>
    const float Clumps = 4.5f, Beds = 8, Kinds = 17;

    static readonly Color Straw = new(0.86f, 0.72f, 0.36f), Pebble = new(0.56f, 0.53f, 0.5f);
    static readonly Color[] Petals = [new(0.96f, 0.95f, 0.9f), new(0.98f, 0.82f, 0.25f), new(0.95f, 0.58f, 0.74f), new(0.56f, 0.56f, 0.94f)];

    /// <summary>Triangle indices: entry n draws the first n * <see cref="VertexStep"/> vertices.</summary>
    static readonly int[][][] Triangles = [.. Enumerable.Range(0, MaxVertices / VertexStep + 1)
        .Select(steps => new[] { Enumerable.Range(0, steps * VertexStep).ToArray() })];

    // The mesh has no normals, so that plants are lit from above like the ground around them.
    readonly Mesh _mesh = new("Cover") { Vertices = new Vector3[MaxVertices], Uv = new Vector2[MaxVertices], Colors = new Color[MaxVertices] };
    readonly MeshRenderer _renderer;
    int _vertexCount;
    uint _random;
    Vector3 _root;
    float _bend, _sun;

    public (int X, int Z) Square { get; private set; }

    public VegetationPatch(SceneObject parent, Material material)
    {
        _renderer = new SceneObject("Patch", parent) { Layer = parent.Layer }.AddComponent<MeshRenderer>();
        _renderer.Mesh = _mesh;
        _renderer.Material = material;
        _renderer.CastsShadows = false;
    }

    public void Show(bool shown) => _renderer.Enabled = shown && _vertexCount > 0;

    public void Grow(VegetationMap map, int column, int row)
    {
        Square = (column, row);
        _vertexCount = 0;
        // Seeds the random numbers, so that a square always grows the same plants.
        _random = (uint)(column * 7919 + row * 104_729);
        for (var i = 0; i < Tries; i++)
        {
            var x = (column + Next()) * Size;
            var z = (row + Next()) * Size;
            var kind = Next();
            if (map.Holds(x, z))
                Plant(map, x, z, kind);
        }
        var steps = (_vertexCount + VertexStep - 1) / VertexStep;
        // Unused vertices all get the same position, so that their triangles are invisible.
        _mesh.Vertices.AsSpan(_vertexCount).Fill(_mesh.Vertices[0]);
        _mesh.Submeshes = Triangles[steps];
        _mesh.RecalculateBounds();
        _mesh.Changed();
    }

    /// <param name="kind">random number from 0 to 1 that chooses among the plants that can grow there</param>
    void Plant(VegetationMap map, float x, float z, float kind)
    {
        _root = map.Ground(x, z);
        _bend = 1;
        _sun = map.Sun(x, z);
        if (map.Wheat(x, z) > 0.6f)
        {
            Wheat();
            return;
        }
        // Calculates the noise for clumps, in which plants are denser and grass is higher.
        var clump = Noise(x, z, Clumps, layer: 1);
        var isBare = Next() >= map.Lushness(x, z) * (0.15f + 1.3f * clump);
        if (isBare)
        {
            if (kind < map.Pebbles(x, z) * 0.06f)
                Stone();
            return;
        }
        var ground = map.ColorAt(x, z);
        // Calculates the density of random flower beds, which grow where the noise is above about 0.5.
        var bed = Math.Clamp(Noise(x, z, Beds, layer: 2) * 6 - 3.1f, 0.01f, 1);
        var flowers = 0.5f * Math.Max(map.Bloom(x, z), bed);
        if (kind < map.Ferns)
            Fern(ground);
        else if (kind > 1 - flowers)
            Flower(ground, PetalsAt(x, z));
        else
            Tuft(ground, 0.6f + 1.5f * clump * clump);
    }

    static Color PetalsAt(float x, float z)
    {
        var kind = Math.Clamp(Noise(x, z, Kinds, layer: 3) * 2 - 0.5f, 0, 0.99f);
        return Petals[(int)(kind * Petals.Length)];
    }

    void Tuft(Color ground, float size)
    {
        var high = (0.18f + Next() * 0.22f) * size;
        var tip = Shade(ground, 1.08f + Next() * 0.22f);
        for (var blade = 0; blade < 4; blade++)
        {
            var direction = Around(Next());
            var side = Across(direction) * 0.04f;
            var foot = direction * 0.05f;
            var point = direction * (0.1f + Next() * 0.16f) + Vector3.UnitY * high * (0.7f + Next() * 0.5f);
            Add(foot - side, foot + side, point, edgeColor: Shade(ground, 0.8f), tipColor: tip);
        }
    }

    void Flower(Color ground, Color petals)
    {
        var head = new Vector3(0, 0.28f + Next() * 0.22f, 0);
        var turn = Next();
        // stem
        Add(Around(turn) * 0.025f, Around(turn) * -0.025f, head, Shade(ground, 0.75f), ground);
        for (var petal = 0; petal < 5; petal++)
        {
            var rim = head + Vector3.UnitY * 0.03f;
            var yellow = Petals[1];
            Add(rim + Around(turn + petal / 5f) * 0.1f, rim + Around(turn + (petal + 0.8f) / 5) * 0.1f, head, petals, Color.Lerp(petals, yellow, 0.7f));
        }
    }

    void Fern(Color ground)
    {
        float turn = Next(), size = 0.5f + Next() * 0.45f;
        Color dark = Shade(ground, 0.65f), leaf = ground * new Color(0.95f, 1.25f, 1.05f);
        for (var frond = 0; frond < 6; frond++)
        {
            var direction = Around(turn + frond / 6f) * size;
            Vector3 middle = direction * 0.45f + Vector3.UnitY * size * 0.62f, side = Across(direction) * 0.12f;
            // lower half of the frond
            Add(middle - side, middle + side, tip: default, edgeColor: leaf, tipColor: dark);
            // upper half of the frond
            Add(middle - side, middle + side, direction + Vector3.UnitY * size * 0.5f, edgeColor: leaf, tipColor: Shade(leaf, 1.15f));
        }
    }

    void Wheat()
    {
        for (var stalk = 0; stalk < 2; stalk++)
        {
            var side = Around(Next()) * 0.05f;
            // The stalk leans in a random direction.
            var neck = Around(Next()) * 0.2f + Vector3.UnitY * (0.7f + Next() * 0.2f);
            var ear = Shade(Straw, 0.9f + Next() * 0.2f);
            var foot = new Vector3(neck.X, 0, neck.Z) * 0.3f;
            // Adds a triangle for the stalk, then one for the ear.
            Add(neck - side, neck + side, foot, edgeColor: ear, tipColor: Shade(Straw, 0.6f));
            Add(neck - side, neck + side, neck * 1.3f, edgeColor: ear, tipColor: Shade(ear, 1.1f));
        }
    }

    void Stone()
    {
        float turn = Next(), size = 0.06f + Next() * 0.09f;
        _bend = 0;
        for (var face = 0; face < 5; face++)
            Add(Around(turn + face / 5f) * size, Around(turn + (face + 1) / 5f) * size, Vector3.UnitY * size * 0.6f, Shade(Pebble, 0.7f + face * 0.05f), Shade(Pebble, 1.15f));
    }

    /// <summary>Adds a triangle from an edge to a tip, relative to the plant's root.</summary>
    void Add(Vector3 left, Vector3 right, Vector3 tip, Color edgeColor, Color tipColor)
    {
        if (_vertexCount == MaxVertices)
            return;
        Add(left, edgeColor);
        Add(right, edgeColor);
        Add(tip, tipColor);
    }

    void Add(Vector3 corner, Color color)
    {
        _mesh.Vertices[_vertexCount] = _root + corner;
        // Stores the height above the root and the flexibility, which the shader needs for wind.
        _mesh.Uv[_vertexCount] = new Vector2(corner.Y, _bend);
        // Stores the fraction of sunlight that reaches the plant in the alpha channel.
        _mesh.Colors[_vertexCount] = color.WithAlpha(_sun);
        _vertexCount++;
    }

    static Color Shade(Color color, float light) => color * new Color(light, light, light);

    static Vector3 Around(float turn) => new(MathF.Sin(turn * MathF.Tau), 0, MathF.Cos(turn * MathF.Tau));

    static Vector3 Across(Vector3 direction) => new(direction.Z, 0, -direction.X);

    /// <summary>Returns smooth noise from 0 to 1, interpolated between random values that are <paramref name="width"/> metres apart.</summary>
    /// <param name="layer">number that selects one of several independent noise patterns</param>
    static float Noise(float x, float z, float width, int layer)
    {
        x /= width;
        z /= width;
        var left = MathF.Floor(x);
        var low = MathF.Floor(z);
        var u = Smooth(x - left);
        var v = Smooth(z - low);
        return float.Lerp(float.Lerp(At(0, 0), At(1, 0), u), float.Lerp(At(0, 1), At(1, 1), u), v);

        static float Smooth(float t) => t * t * (3 - 2 * t);

        float At(int east, int north)
        {
            var mix = (uint)((int)left + east) * 747_796_405 ^ (uint)((int)low + north) * 2_891_336_453 ^ (uint)layer * 668_265_263;
            mix = (mix ^ mix >> 15) * 0x2C1B3C6D;
            return (mix ^ mix >> 13) * 0x297A2D39 / (float)uint.MaxValue;
        }
    }

    float Next()
    {
        _random = _random * 747_796_405 + 2_891_336_453;
        return ((_random ^ _random >> 15) * 0x2C1B3C6D >> 16) / 65536f;
    }
}
