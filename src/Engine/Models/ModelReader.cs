/*
 * Turns the bytes of a binary glTF file into a Model in two passes: AddNode first walks the
 * scene's tree and numbers its nodes, then AddMesh hangs meshes, materials and skins on them by
 * these numbers. ReadClip then resamples the animations, whose tracks find their nodes by name.
 * One instance serves one file, and its dictionaries let nodes share what was already read.
 * Vertices, node positions, rotations, bind poses and animation keys must all go through the same
 * mirroring, or the skin would come apart from its bones.
 */
using System.Numerics;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Engine;

/// <summary>Reads binary glTF files. They are right-handed: everything is mirrored on x into the engine's world.</summary>
public sealed class ModelReader
{
    const string HairMaterial = "Hair";

    readonly string _name;
    readonly ModelRoot _file;
    /// <summary>
    /// Index of each file node in the model's list. AddNode fills it, also to notice repeated
    /// nodes; AddMesh looks up bones in it.
    /// </summary>
    readonly Dictionary<Node, int> _numbers = [];
    readonly Dictionary<SharpGLTF.Schema2.Mesh, (Mesh Mesh, Material[] Materials)> _meshes = [];
    readonly Dictionary<int, Material> _materials = [];
    readonly Material _plain = new("Plain");

    ModelReader(string name, ModelRoot file)
    {
        _name = name;
        _file = file;
    }

    /// <exception cref="FormatException">names the file and what is wrong with it</exception>
    public static Model Read(string name, byte[] bytes)
    {
        try
        {
            // Validation takes several times as long as reading, which finds mistakes too.
            var file = ModelRoot.ParseGLB(bytes, new ReadSettings { Validation = ValidationMode.Skip });
            return new ModelReader(name, file).Read();
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            // Messages thrown further down continue this sentence, as in "cannot be read: it has
            // no scene". Library errors and failed lookups end here too, so callers need to catch
            // only FormatException; running out of memory passes through unchanged.
            throw new FormatException($"Model {name} cannot be read: {error.Message}", error);
        }
    }

    Model Read()
    {
        var scene = _file.DefaultScene ?? _file.LogicalScenes.FirstOrDefault() ?? throw new FormatException("it has no scene");
        var nodes = new List<ModelNode>();
        var tops = scene.VisualChildren.ToArray();
        if (tops.Length == 0)
            throw new FormatException("its scene is empty");
        // Several top nodes get a common one: then an instance is always one object. A single mesh or bone gets one too, and keeps its own position below it.
        if (tops.Length > 1 || tops[0].Mesh is not null || tops[0].IsSkinJoint)
            nodes.Add(new ModelNode { Name = _name, Parent = -1 });
        // 0 if a common top was added, otherwise -1. With -1 the file's single top node becomes
        // the root itself, and Model.AddTo then ignores that node's own position, rotation and
        // scale.
        var above = nodes.Count - 1;
        foreach (var top in tops)
            AddNode(top, above, nodes);
        // Needs the finished tree, because a skin may name joints that come later in it than the
        // mesh.
        foreach (var (node, number) in _numbers)
            AddMesh(node, nodes[number]);
        return new Model(_name, [.. nodes], [.. _file.LogicalAnimations.Select(ReadClip)]);
    }

    /// <summary>
    /// Adds a node before its children, so that a parent's number is smaller than theirs.
    /// Model.AddTo relies on this when it creates the objects in one pass.
    /// </summary>
    void AddNode(Node node, int parent, List<ModelNode> into)
    {
        var place = node.LocalTransform.GetDecomposed();
        var number = into.Count;
        // A node met a second time stops the reading here; a cycle would otherwise recurse without
        // end.
        if (!_numbers.TryAdd(node, number))
            throw new FormatException($"its node {node.Name} is below itself");
        // The scale stays as it is: mirroring before and after a scaling along the axes cancels
        // out.
        into.Add(new ModelNode
        {
            Name = node.Name ?? $"node {node.LogicalIndex}", Parent = parent,
            Position = Mirrored(place.Translation), Rotation = Mirrored(place.Rotation), Scale = place.Scale,
        });
        foreach (var child in node.VisualChildren)
            AddNode(child, number, into);
    }

    void AddMesh(Node node, ModelNode into)
    {
        if (node.Mesh is null)
            return;
        // Nodes that use the same file mesh share one Mesh and one array of materials.
        if (!_meshes.TryGetValue(node.Mesh, out var read))
        {
            read = ReadMesh(node.Mesh);
            _meshes[node.Mesh] = read;
        }
        into.Mesh = read.Mesh;
        into.Materials = read.Materials;
        // Without a skin, Bones stays null, and Model adds a plain MeshRenderer.
        if (node.Skin is null)
            return;
        var bones = new int[node.Skin.JointsCount];
        // ReadVertices stores bone indices as bytes, so a larger skeleton could not be addressed.
        if (bones.Length > BoneWeight.MostBones)
            throw new FormatException($"it has {bones.Length} bones; {BoneWeight.MostBones} are allowed");
        var poses = new Matrix4x4[bones.Length];
        for (var i = 0; i < bones.Length; i++)
        {
            var (joint, inverse) = node.Skin.GetJoint(i);
            // Throws if the joint is not in the scene's tree; Read reports that as a
            // FormatException.
            bones[i] = _numbers[joint];
            poses[i] = Mirrored(inverse);
        }
        // Bones and poses keep the order of the skin's joints, because the vertices' weights refer
        // to joints by that index.
        into.Bones = bones;
        // All nodes with this mesh share one skin.
        read.Mesh.BindPoses = poses;
    }

    (Mesh, Material[]) ReadMesh(SharpGLTF.Schema2.Mesh from)
    {
        var mesh = new Mesh(from.Name ?? _name);
        var materials = new List<Material>();
        var submeshes = new List<int[]>();
        var vertices = new List<Vector3>();
        // Where the vertices of each position accessor start in the joint list. If a first
        // primitive has 100 vertices and the next brings its own, the latter starts at 100 and its
        // index 7 becomes 107. A primitive with a known accessor adds no vertices, only triangles.
        var firstOf = new Dictionary<Accessor, int>();
        foreach (var primitive in from.Primitives)
        {
            var positions = primitive.GetVertexAccessor("POSITION") ?? throw new FormatException($"{mesh.Name} has no positions");
            // Primitives of one mesh often share their vertices.
            if (!firstOf.TryGetValue(positions, out var first))
            {
                first = vertices.Count;
                firstOf[positions] = first;
                foreach (var position in positions.AsVector3Array())
                    vertices.Add(Mirrored(position));
                ReadVertices(primitive, mesh, first, vertices.Count);
            }
            var corners = new List<int>();
            // Mirroring turns triangles inside out: swapping two indices corrects that.
            foreach (var (a, b, c) in primitive.GetTriangleIndices())
            {
                corners.Add(first + a);
                corners.Add(first + c);
                corners.Add(first + b);
            }
            // One submesh for each primitive, with its material at the same index.
            submeshes.Add([.. corners]);
            materials.Add(MaterialOf(primitive.Material));
        }
        mesh.Vertices = [.. vertices];
        mesh.Submeshes = [.. submeshes];
        // The array is too short if no primitive had normals, or if the last vertices came without
        // them. Vertices and submeshes must be set before this.
        if (mesh.Normals.Length != vertices.Count)
            mesh.RecalculateNormals();
        mesh.RecalculateBounds();
        return (mesh, [.. materials]);
    }

    /// <summary>
    /// Copies the optional attributes of the vertices from first up to, but not including, end. An
    /// absent attribute leaves the mesh's array untouched.
    /// </summary>
    static void ReadVertices(MeshPrimitive primitive, Mesh mesh, int first, int end)
    {
        if (primitive.GetVertexAccessor("NORMAL") is { } normals)
            mesh.Normals = Fill(mesh.Normals, first, end, normals.AsVector3Array(), Mirrored);
        if (primitive.GetVertexAccessor("TEXCOORD_0") is { } uv)
            mesh.Uv = Fill(mesh.Uv, first, end, uv.AsVector2Array(), static v => v);
        if (primitive.GetVertexAccessor("COLOR_0") is { } colors)
            mesh.Colors = Fill(mesh.Colors, first, end, colors.AsColorArray(), ToScreenColor);
        // Joints and weights are useful only as a pair.
        if (primitive.GetVertexAccessor("JOINTS_0") is not { } joints || primitive.GetVertexAccessor("WEIGHTS_0") is not { } weights)
            return;
        var influences = joints.AsVector4Array().Zip(weights.AsVector4Array());
        mesh.Weights = Fill(mesh.Weights, first, end, influences, static pair =>
        {
            var (bones, shares) = pair;
            return new BoneWeight((byte)bones.X, (byte)bones.Y, (byte)bones.Z, (byte)bones.W, shares);
        });
    }

    /// <summary>
    /// Grows the array to end and writes the values from first on. Earlier values stay, and
    /// vertices without the attribute get the default: if only the second primitive, at 100 to 149,
    /// has texture coordinates, 0 to 99 are zero. More values than vertices throw.
    /// </summary>
    static TTo[] Fill<TFrom, TTo>(TTo[] all, int first, int end, IEnumerable<TFrom> values, Func<TFrom, TTo> convert)
    {
        Array.Resize(ref all, end);
        foreach (var value in values)
            all[first++] = convert(value);
        return all;
    }

    Material MaterialOf(SharpGLTF.Schema2.Material? from)
    {
        if (from is null)
            return _plain;
        // Primitives with the same file material share one instance, so changing it affects them
        // all.
        if (_materials.TryGetValue(from.LogicalIndex, out var material))
            return material;
        material = new Material(from.Name ?? "Plain", from.Unlit ? Shading.Unlit : Shading.Lit) { IsTwoSided = from.DoubleSided };
        if (from.Alpha == AlphaMode.BLEND)
            material.Blending = Blending.Alpha;
        if (from.FindChannel("BaseColor") is { } color)
        {
            // Players choose the hair colour: it has a property of its own, apart from the texture's shades.
            if (material.Name == HairMaterial)
                material.Properties.Set(Material.HairColor, ToScreenColor(color.Color));
            else
                material.Color = ToScreenColor(color.Color);
            if (color.Texture?.PrimaryImage?.Content is { IsEmpty: false } picture)
            {
                material.Texture = PngReader.Read($"{_name}/{material.Name}", picture.Content.ToArray());
                material.Texture.Repeats = true;
            }
        }
        if (from.FindChannel("Emissive") is { } glow)
        {
            // Emission is a single strength, the largest channel: a glow of (0.2, 0.5, 0.1) gives
            // 0.5 and loses its hue.
            var strength = Math.Max(glow.Color.X, Math.Max(glow.Color.Y, glow.Color.Z));
            if (strength > 0)
                material.Properties.Set(Material.Emission, strength);
        }
        _materials[from.LogicalIndex] = material;
        return material;
    }

    AnimationClip ReadClip(Animation from)
    {
        var length = from.Duration;
        var tracks = new Dictionary<string, (Vector3[]? Positions, Quaternion[]? Rotations, Vector3[]? Scales)>();
        foreach (var channel in from.Channels)
        {
            // Tracks are keyed by name, so channels of an unnamed node are dropped, and nodes with
            // equal names share a track.
            if (channel.TargetNode is not { Name: { } node })
                continue;
            var track = tracks.GetValueOrDefault(node);
            switch (channel.TargetNodePath)
            {
                case PropertyPath.translation: track.Positions = Keys(channel.GetTranslationSampler(), length, Vector3.Lerp, Mirrored); break;
                case PropertyPath.rotation: track.Rotations = Keys(channel.GetRotationSampler(), length, Quaternion.Slerp, Mirrored); break;
                case PropertyPath.scale: track.Scales = Keys(channel.GetScaleSampler(), length, Vector3.Lerp, static v => v); break;
            }
            // The track is a copy, as tuples are values, and must be written back. This gathers a
            // node's separate channels in one track.
            tracks[node] = track;
        }
        // glTF files do not say whether a clip loops.
        return new AnimationClip(from.Name ?? "", length, loops: true,
            [.. tracks.Select(static t => new ClipTrack(t.Key, t.Value.Positions, t.Value.Rotations, t.Value.Scales))]);
    }

    /// <summary>Returns one key for each step of the clip, or a single one if nothing changes.</summary>
    static T[] Keys<T>(IAnimationSampler<T> sampler, float length, Func<T, T, float, T> mix, Func<T, T> convert) where T : IEquatable<T>
    {
        var keys = new T[AnimationClip.KeyCount(length)];
        // Stepped and cubic curves take the library's sampler instead.
        if (sampler.InterpolationMode == AnimationInterpolationMode.LINEAR)
            Interpolate([.. sampler.GetLinearKeys()], keys, length, mix);
        else
        {
            var curve = sampler.CreateCurveSampler();
            for (var i = 0; i < keys.Length; i++)
                keys[i] = curve.GetPoint(Math.Min(i / AnimationClip.Rate, length));
        }
        var changes = false;
        for (var i = 0; i < keys.Length; i++)
        {
            // Converts in order, so keys[0] is already converted when later keys are compared with
            // it.
            keys[i] = convert(keys[i]);
            changes |= !keys[i].Equals(keys[0]);
        }
        return changes ? keys : [keys[0]];
    }

    /// <summary>Interpolates the file's keys at the clip's rate. Goes through them once: a figure has tens of thousands.</summary>
    static void Interpolate<T>((float Time, T Value)[] points, T[] keys, float length, Func<T, T, float, T> mix)
    {
        var at = 0;
        for (var i = 0; i < keys.Length; i++)
        {
            var time = Math.Min(i / AnimationClip.Rate, length);
            // Moves to the last point that is not after the time. Of points with equal times the
            // last one counts, which also keeps the divisor below above zero.
            while (at + 1 < points.Length && points[at + 1].Time <= time)
                at++;
            var (from, value) = points[at];
            // Holds the first value before the first point and the last value after the last.
            // Between points at 0.1 and 0.3, time 0.15 mixes with (0.15 - 0.1) / (0.3 - 0.1) =
            // 0.25.
            keys[i] = at + 1 == points.Length || time <= from ? value : mix(value, points[at + 1].Value, (time - from) / (points[at + 1].Time - from));
        }
    }

    /// <summary>Converts a file's linear colour to the gamma-encoded colours of the engine.</summary>
    static Color ToScreenColor(Vector4 light) => new(MathF.Pow(light.X, 1 / 2.2f), MathF.Pow(light.Y, 1 / 2.2f), MathF.Pow(light.Z, 1 / 2.2f), light.W);

    static Vector3 Mirrored(Vector3 v) => v with { X = -v.X };
    /// <summary>
    /// Mirroring on x flips the axis's x and also the sense of rotation; together these leave x
    /// alone and negate y and z.
    /// </summary>
    static Quaternion Mirrored(Quaternion q) => new(q.X, -q.Y, -q.Z, q.W);

    /// <summary>
    /// Mirrors before and after the transform. Elements with one index on x change sign; M11 would
    /// change twice and stays. M14 is 0 in an affine matrix.
    /// </summary>
    static Matrix4x4 Mirrored(Matrix4x4 m)
    {
        (m.M12, m.M13, m.M21, m.M31, m.M41) = (-m.M12, -m.M13, -m.M21, -m.M31, -m.M41);
        return m;
    }
}
