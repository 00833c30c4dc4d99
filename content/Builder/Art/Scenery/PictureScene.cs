using System.Numerics;

namespace Builder.Art.Scenery;

/// <summary>Places the game's models on the land of a painting.</summary>
/// <param name="water">Height of the water, on which models float.</param>
sealed partial class PictureScene(Terrain land, SceneModels models, float water = float.MinValue)
{
    readonly List<Vector3> _points = [], _normals = [], _colours = [];
    readonly List<int> _indices = [];

    /// <summary>Whether each triangle glows, in the order of <see cref="_indices"/>.</summary>
    readonly List<bool> _glows = [];

    /// <summary>Positions of the figures placed so far, for <see cref="HidesFigure"/>.</summary>
    readonly List<Vector3> _figures = [];
    readonly List<(Vector3 Place, Vector3 Color, float Reach)> _lamps = [];
    readonly List<(Vector3 Place, float Size)> _fires = [];

    /// <summary>Whether the fires have blue flames, like those of the undead.</summary>
    public bool HasColdFires { get; init; }

    /// <summary>Places a model. <paramref name="turn"/> is in degrees: 0 faces away, 90 to the right.</summary>
    public void Put(string model, float x, float z, float turn = 0, float size = 1, float lift = 0) =>
        Add(models.Find(model).LevelFor(pixelsPerMetre: size * Painting.Focus / z), pose: null, hold: Matrix4x4.Identity, Place(x, z, turn, size, lift));

    /// <summary>Places a figure in a pose of <paramref name="clip"/>, with everything that it carries.</summary>
    /// <param name="mover">Model that provides the clip; null if <paramref name="model"/> has its own.</param>
    public void PutFigure(string model, string clip, float time, float x, float z, float turn = 0, float size = 1, float lift = 0, string? mover = null)
    {
        var body = models.Find(model);
        var figure = models.Find(mover ?? model);
        var place = Place(x, z, turn, size, lift);
        _figures.Add(place.Translation);
        Add(body.LevelFor(pixelsPerMetre: size * Painting.Focus / z), figure.Pose(clip, time), hold: Matrix4x4.Identity, place);
        foreach (var (name, node) in models.CarriedBy(model))
        {
            var carried = models.Find(name);
            var mesh = carried.LevelFor(pixelsPerMetre: size * Painting.Focus / z);
            // The vertices of carried models with bones already include the node's position.
            var own = mesh.Bones.Length > 0 ? Matrix4x4.CreateTranslation(-carried.PlaceOf(node).Translation) : Matrix4x4.Identity;
            Add(mesh, pose: null, hold: own * figure.PlaceOf(node, clip, time), place);
        }
    }

    /// <summary>Places a fire, which lights its surroundings.</summary>
    /// <param name="high">Height above the ground at which its flames begin.</param>
    public void PutFire(float x, float z, float high, float size)
    {
        var place = new Vector3(x, land.Height(x, z) + high, z);
        _fires.Add((place, size));
        _lamps.Add((place + new Vector3(0, size * .6f, 0), HasColdFires ? new(.5f, 1, 2.6f) : new(2.8f, 1.15f, .3f), MathF.Min(size * 11, 18)));
    }

    /// <summary>Places a castle, about 50 m wide at size 1.</summary>
    public void PutCastle(float x, float z, float size)
    {
        ReadOnlySpan<(float, float, float, float)> towers =
        [
            // The keep
            (0, 22, 2.5f, 9),
            // Around the keep
            (-8.5f, 18, 2, 5), (8, 16, 1.9f, 6), (-3.5f, 10, 1.5f, 4), (4.5f, 9, 1.35f, 3), (-15, 10, 1.6f, 1), (15.5f, 11, 1.5f, 1),
            // In the outer wall
            (-25, 0, 1.35f, 0), (-12, 0, 1.1f, 0), (12, 0, 1.1f, 0), (25, 0, 1.35f, 0),
        ];
        foreach (var (aside, behind, tall, lift) in towers)
            Put("tower", x + aside * size, z + behind * size, turn: 180, size: tall * size, lift: lift * size);
        Put("castle_gate", x, z, turn: 180, size: 1.05f * size);
        // The sections of the outer wall, from left to right
        foreach (var aside in (float[])[-22, -15.5f, -9, 9, 15.5f, 22])
            Put("castle_wall", x + aside * size, z, turn: 180, size: 1.15f * size);
        // The sections of the inner wall
        foreach (var aside in (float[])[-9, -3, 3, 9])
            Put("castle_wall", x + aside * size, z + 8 * size, turn: 180, size: 1.4f * size, lift: 2 * size);
    }

    /// <summary>Scatters models over the visible land, more of them near the viewer.</summary>
    /// <param name="where">Returns the chance of a model at x and z, 0 to 1.</param>
    public void Scatter(int seed, int count, float nearest, float farthest, (float Least, float Most) size, Func<float, float, float> where, params string[] choice)
    {
        for (var i = 0; i < count; i++)
        {
            float Chance(int number) => Noise.Cell(i, number, seed);
            // The product of two chances puts most models near the viewer.
            float z = nearest + (farthest - nearest) * Chance(1) * Chance(2), x = (Chance(3) - .5f) * (z * 1.35f + 6);
            if (Chance(4) < where(x, z) && !HidesFigure(x, z))
                Put(choice[(int)(Chance(5) * (choice.Length - .01f))], x, z, turn: Chance(6) * 360, size: float.Lerp(size.Least, size.Most, Chance(7)), lift: -.06f);
        }
    }

    /// <summary>Whether a model at x and z would hide or touch a figure near the viewer.</summary>
    bool HidesFigure(float x, float z) =>
        _figures.Exists(figure => figure.Z < 20 && z < figure.Z + 1.5f && MathF.Abs(x / z - figure.X / figure.Z) < 1.1f / figure.Z);

    Matrix4x4 Place(float x, float z, float turn, float size, float lift) =>
        Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, MathF.Max(land.Height(x, z), water) + lift, z);

    /// <param name="pose">Matrices of the bones; null for the mesh at rest.</param>
    /// <param name="hold">Position of a carried model relative to the figure that carries it.</param>
    void Add(SceneModel.Level mesh, Matrix4x4[]? pose, Matrix4x4 hold, Matrix4x4 place)
    {
        var first = _points.Count;
        // Mirrors the model on x, because the model files are mirrored.
        var all = hold * Matrix4x4.CreateScale(-1, 1, 1) * place;
        for (var i = 0; i < mesh.Points.Length; i++)
        {
            var (point, normal) = mesh.Corner(i, pose, all);
            _points.Add(point);
            _normals.Add(normal);
            _colours.Add(mesh.Colours[i]);
        }
        // Mirroring turns a triangle inside out, so two of its vertices change places.
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            _indices.AddRange([first + mesh.Indices[i], first + mesh.Indices[i + 2], first + mesh.Indices[i + 1]]);
            _glows.Add(i >= mesh.FirstGlowing);
        }
    }
}
