using System.Numerics;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Builder.Art.Scenery;

/// <summary>A model file for pictures, with its animation clips. Several threads may use it at once.</summary>
sealed class SceneModel
{
    readonly ModelRoot _file;

    /// <summary>The meshes of the levels of detail, the finest first.</summary>
    readonly Mesh[] _meshes;
    readonly Level?[] _levels;

    public SceneModel(byte[] file)
    {
        _file = ModelRoot.ParseGLB(file, new ReadSettings { Validation = ValidationMode.Skip });
        _meshes = [.. _file.LogicalNodes.Where(node => node.Mesh != null).OrderBy(node => node.Name, StringComparer.Ordinal).Select(node => node.Mesh)];
        _levels = new Level?[_meshes.Length];
    }

    /// <summary>A level of detail. Its glowing triangles begin at <paramref name="FirstGlowing"/> in <paramref name="Indices"/>.</summary>
    public sealed record Level(Vector3[] Points, Vector3[] Normals, Vector3[] Colours, int[] Indices, int FirstGlowing)
    {
        public Vector4[] Bones { get; init; } = [];
        public Vector4[] Weights { get; init; } = [];
        public float Length { get; } = (Points.Aggregate(Vector3.Max) - Points.Aggregate(Vector3.Min)).Length();

        /// <summary>Returns a vertex and its normal. <paramref name="place"/> must mirror x, because the files are mirrored.</summary>
        public (Vector3 Point, Vector3 Normal) Corner(int corner, Matrix4x4[]? pose, Matrix4x4 place)
        {
            var point = Points[corner];
            var normal = Normals[corner];
            if (pose != null)
            {
                point = Vector3.Zero;
                normal = Vector3.Zero;
                for (var bone = 0; bone < 4; bone++)
                {
                    var matrix = pose[(int)Bones[corner][bone]];
                    point += Vector3.Transform(Points[corner], matrix) * Weights[corner][bone];
                    normal += Vector3.TransformNormal(Normals[corner], matrix) * Weights[corner][bone];
                }
            }
            return (Vector3.Transform(point, place), Vector3.Normalize(Vector3.TransformNormal(normal, place)));
        }
    }

    /// <summary>Returns the level of detail for the size that the model has in a picture.</summary>
    public Level LevelFor(float pixelsPerMetre) => (At(0).Length * pixelsPerMetre) switch { > 300 => At(0), > 110 => At(1), _ => At(2) };

    /// <summary>Returns a level of detail, 0 to 2; the coarsest if the file has fewer.</summary>
    public Level At(int level)
    {
        level = Math.Min(level, _levels.Length - 1);
        lock (_file) return _levels[level] ??= Read(_meshes[level]);
    }

    /// <summary>Returns the matrix of a node, at rest if <paramref name="clip"/> is null.</summary>
    public Matrix4x4 PlaceOf(string node, string? clip = null, float time = 0)
    {
        lock (_file)
        {
            var found = _file.LogicalNodes.First(each => each.Name == node);
            return clip == null ? found.WorldMatrix : found.GetWorldMatrix(Movement(clip), time);
        }
    }

    /// <summary>Returns the skinning matrices of the bones at a time of an animation clip.</summary>
    public Matrix4x4[] Pose(string clip, float time)
    {
        lock (_file)
        {
            var skin = _file.LogicalSkins[0];
            var movement = Movement(clip);
            return [.. Enumerable.Range(0, skin.JointsCount).Select(skin.GetJoint).Select(joint => joint.InverseBindMatrix * joint.Joint.GetWorldMatrix(movement, time))];
        }
    }

    public bool Has(string clip) => _file.LogicalAnimations.Any(each => each.Name == clip);

    Animation Movement(string name) => _file.LogicalAnimations.First(each => each.Name == name);

    /// <summary>Joins the parts of a mesh, which has one part for each material.</summary>
    static Level Read(Mesh mesh)
    {
        // Triangles of different materials often share their vertices, which are read only once.
        var bodies = mesh.Primitives.DistinctBy(part => part.GetVertexAccessor("POSITION")).ToArray();
        var firstOf = new Dictionary<Accessor, int>();
        var count = 0;
        foreach (var points in bodies.Select(body => body.GetVertexAccessor("POSITION")))
        {
            firstOf[points] = count;
            count += points.Count;
        }
        // Puts the glowing triangles last, where FirstGlowing marks their start.
        int[] plain = Corners(isGlowing: false), glowing = Corners(isGlowing: true);
        return new(
            Points: [.. bodies.SelectMany(body => body.GetVertexAccessor("POSITION").AsVector3Array())],
            Normals: [.. bodies.SelectMany(body => body.GetVertexAccessor("NORMAL").AsVector3Array())],
            Colours: [.. bodies.SelectMany(Colours)],
            Indices: [.. plain, .. glowing],
            FirstGlowing: plain.Length)
        {
            Bones = [.. bodies.SelectMany(body => Vectors(body, "JOINTS_0"))],
            Weights = [.. bodies.SelectMany(body => Vectors(body, "WEIGHTS_0"))],
        };

        int[] Corners(bool isGlowing) => [.. mesh.Primitives.Where(part => Glows(part) == isGlowing).SelectMany(IndicesOf)];

        IEnumerable<int> IndicesOf(MeshPrimitive part)
        {
            var first = firstOf[part.GetVertexAccessor("POSITION")];
            return part.GetTriangleIndices().SelectMany(triangle => new[] { first + triangle.A, first + triangle.B, first + triangle.C });
        }
    }

    static bool Glows(MeshPrimitive part) => part.Material?.Name == "Glow";

    static IEnumerable<Vector3> Colours(MeshPrimitive body)
    {
        var tint = body.Material?.FindChannel("BaseColor")?.Color ?? Vector4.One;
        return body.GetVertexAccessor("COLOR_0").AsColorArray().Select(color => new Vector3(color.X, color.Y, color.Z) * new Vector3(tint.X, tint.Y, tint.Z));
    }

    static IEnumerable<Vector4> Vectors(MeshPrimitive body, string kind) => body.GetVertexAccessor(kind) is { } vectors ? vectors.AsVector4Array() : [];
}
