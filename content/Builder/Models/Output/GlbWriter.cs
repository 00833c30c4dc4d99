using System.Numerics;
using System.Text.Json;

namespace Builder.Models;

/// <summary>Writes a model as a binary glTF file, mirrored on x because glTF is right-handed.</summary>
public sealed class GlbWriter
{
    const int VertexData = 34962, IndexData = 34963;

    /// <summary>Indices of the materials.</summary>
    const int Plain = 0, Glowing = 1;

    /// <summary>glTF extension that allows normals in bytes.</summary>
    const string QuantizationExtension = "KHR_mesh_quantization";

    readonly Model _model;
    readonly BinaryBlock _data = new();
    readonly int _firstBone;

    GlbWriter(Model model)
    {
        _model = model;
        // The nodes are the model, its levels of detail, then the bones.
        _firstBone = 1 + model.Levels.Length;
    }

    public static byte[] Write(Model model) => new GlbWriter(model).Write();

    static Vector3 Mirror(Vector3 point) => point with { X = -point.X };

    static Quaternion Mirror(Quaternion rotation) => new(rotation.X, -rotation.Y, -rotation.Z, rotation.W);

    byte[] Write()
    {
        using var text = new MemoryStream();
        using (var json = new Utf8JsonWriter(text))
        {
            json.WriteStartObject();
            json.WriteStartObject("asset");
            json.WriteString("version", "2.0");
            json.WriteEndObject();
            foreach (var list in (string[])["extensionsUsed", "extensionsRequired"])
            {
                json.WriteStartArray(list);
                json.WriteStringValue(QuantizationExtension);
                json.WriteEndArray();
            }
            json.WriteNumber("scene", 0);
            WriteList(json, "scenes", 1, _ => BinaryBlock.WriteNumbers(json, "nodes", [0]));
            WriteNodes(json);
            WriteMaterials(json);
            WriteList(json, "meshes", _model.Levels.Length, level => WriteMesh(json, level));
            if (_model.Skeleton != null)
                WriteSkin(json, _model.Skeleton);
            if (_model.Motions.Count > 0)
                WriteList(json, "animations", _model.Motions.Count, i => WriteMotion(json, _model.Motions[i]));
            // Must come last, because the lists above add their values to the binary data.
            _data.Describe(json);
            json.WriteEndObject();
        }
        return _data.Pack(text.ToArray());
    }

    static void WriteList(Utf8JsonWriter json, string name, int count, Action<int> write)
    {
        json.WriteStartArray(name);
        for (var i = 0; i < count; i++)
        {
            json.WriteStartObject();
            write(i);
            json.WriteEndObject();
        }
        json.WriteEndArray();
    }

    void WriteNodes(Utf8JsonWriter json)
    {
        var bones = _model.Skeleton?.Bones ?? [];
        WriteList(json, "nodes", _firstBone + bones.Count, node =>
        {
            if (node == 0)
            {
                // The children are the levels of detail and the skeleton's first bone, if any.
                var childCount = _model.Levels.Length + (bones.Count > 0 ? 1 : 0);
                json.WriteString("name", _model.Name);
                BinaryBlock.WriteNumbers(json, "children", [.. Enumerable.Range(1, childCount).Select(i => (float)i)]);
            }
            else if (node < _firstBone)
            {
                json.WriteString("name", $"{_model.Name}_LOD{node - 1}");
                json.WriteNumber("mesh", node - 1);
                if (bones.Count > 0)
                    json.WriteNumber("skin", 0);
            }
            else
            {
                WriteBone(json, node - _firstBone);
            }
        });
    }

    void WriteBone(Utf8JsonWriter json, int bone)
    {
        var skeleton = _model.Skeleton!;
        var (position, rotation) = skeleton.Local(bone);
        position = Mirror(position);
        rotation = Mirror(rotation);
        json.WriteString("name", skeleton.Bones[bone].Name);
        var children = Enumerable.Range(0, skeleton.Bones.Count).Where(i => skeleton.Bones[i].Parent == bone).Select(i => (float)(_firstBone + i)).ToArray();
        BinaryBlock.WriteNumbers(json, "children", children); // left out if empty, as glTF requires
        BinaryBlock.WriteNumbers(json, "translation", [position.X, position.Y, position.Z]);
        BinaryBlock.WriteNumbers(json, "rotation", [rotation.X, rotation.Y, rotation.Z, rotation.W]);
    }

    void WriteMaterials(Utf8JsonWriter json) => WriteList(json, "materials", 2, material =>
    {
        var plainName = _model.HairColour == null ? "Plain" : "Hair";
        json.WriteString("name", material == Glowing ? "Glow" : plainName);
        json.WriteStartObject("pbrMetallicRoughness");
        if (material == Plain && _model.HairColour is { } hair)
            BinaryBlock.WriteNumbers(json, "baseColorFactor", [hair.Linear.X, hair.Linear.Y, hair.Linear.Z, 1]);
        json.WriteNumber("metallicFactor", 0);
        json.WriteNumber("roughnessFactor", 0.6);
        json.WriteEndObject();
        if (material == Glowing)
            BinaryBlock.WriteNumbers(json, "emissiveFactor", [1, 1, 1]);
    });

    void WriteMesh(Utf8JsonWriter json, int level)
    {
        var mesh = _model.Levels[level];
        var vertices = mesh.Vertices;
        var attributes = new List<(string Name, int Accessor)>
        {
            ("POSITION", _data.AddVectors(Array.ConvertAll(vertices, vertex => Mirror(vertex.Point)), VertexData)),
            ("NORMAL", _data.AddDirections(Array.ConvertAll(vertices, vertex => Mirror(vertex.Normal)), VertexData)),
            ("COLOR_0", _data.Add<ushort>([.. vertices.SelectMany(Colour)], BinaryBlock.UnsignedShort, "VEC4", VertexData, normalized: true, perElement: 4)),
        };
        if (_model.Skeleton != null)
        {
            attributes.Add(("JOINTS_0", _data.Add<uint>(Array.ConvertAll(vertices, vertex => vertex.Follow.Bones), BinaryBlock.UnsignedByte, "VEC4", VertexData)));
            attributes.Add(("WEIGHTS_0", _data.Add<uint>(Array.ConvertAll(vertices, vertex => vertex.Follow.Weights), BinaryBlock.UnsignedByte, "VEC4", VertexData, normalized: true)));
        }

        json.WriteString("name", $"{_model.Name}_LOD{level}");
        json.WriteStartArray("primitives");
        WritePrimitive(json, attributes, mesh.Indices.AsSpan(0, mesh.FirstGlowing), Plain);
        WritePrimitive(json, attributes, mesh.Indices.AsSpan(mesh.FirstGlowing), Glowing);
        json.WriteEndArray();
    }

    void WritePrimitive(Utf8JsonWriter json, List<(string Name, int Accessor)> attributes, ReadOnlySpan<int> indices, int material)
    {
        if (indices.Length == 0)
            return;
        // Mirroring turns every triangle inside out. Swapping two vertices turns it back.
        var mirrored = new ushort[indices.Length];
        for (var i = 0; i < indices.Length; i += 3)
        {
            mirrored[i] = checked((ushort)indices[i]);
            mirrored[i + 1] = checked((ushort)indices[i + 2]);
            mirrored[i + 2] = checked((ushort)indices[i + 1]);
        }
        json.WriteStartObject();
        json.WriteStartObject("attributes");
        foreach (var (name, accessor) in attributes)
        {
            json.WriteNumber(name, accessor);
        }
        json.WriteEndObject();
        json.WriteNumber("indices", _data.Add<ushort>(mirrored, BinaryBlock.UnsignedShort, "SCALAR", IndexData));
        json.WriteNumber("material", material);
        json.WriteEndObject();
    }

    /// <summary>Returns 16-bit colour channels. Alpha is not opacity: see <see cref="PartMaterial.Alpha"/>.</summary>
    static ushort[] Colour(Vertex vertex)
    {
        var colour = Vector3.Clamp(vertex.Colour, Vector3.Zero, Vector3.One) * ushort.MaxValue;
        return [(ushort)colour.X, (ushort)colour.Y, (ushort)colour.Z, (ushort)(vertex.Alpha * ushort.MaxValue)];
    }

    void WriteSkin(Utf8JsonWriter json, Skeleton skeleton)
    {
        var inverse = new Matrix4x4[skeleton.Bones.Count];
        for (var i = 0; i < inverse.Length; i++)
        {
            var bone = skeleton.Bones[i];
            var matrix = Matrix4x4.CreateFromQuaternion(Mirror(bone.Rotation)) * Matrix4x4.CreateTranslation(Mirror(bone.Position));
            Matrix4x4.Invert(matrix, out inverse[i]);
            // Removes rounding errors, because glTF requires exactly (0, 0, 0, 1) in this column.
            inverse[i].M14 = 0;
            inverse[i].M24 = 0;
            inverse[i].M34 = 0;
            inverse[i].M44 = 1;
        }
        var accessor = _data.Add<Matrix4x4>(inverse, BinaryBlock.Float, "MAT4");
        WriteList(json, "skins", 1, _ =>
        {
            json.WriteNumber("inverseBindMatrices", accessor);
            json.WriteNumber("skeleton", _firstBone);
            BinaryBlock.WriteNumbers(json, "joints", [.. Enumerable.Range(_firstBone, inverse.Length).Select(i => (float)i)]);
        });
    }

    void WriteMotion(Utf8JsonWriter json, Motion motion)
    {
        var skeleton = _model.Skeleton!;
        var frames = motion.Frames.Length;
        var times = Enumerable.Range(0, frames).Select(i => motion.Length * i / (frames - 1)).ToArray();
        var allTimes = _data.Add<float>(times, BinaryBlock.Float, "SCALAR", low: [0], high: [times[^1]]);
        var firstTime = _data.Add<float>([0], BinaryBlock.Float, "SCALAR", low: [0], high: [0]);
        var samplers = new List<(int Times, int Values, int Bone, string Path)>();
        for (var bone = 0; bone < skeleton.Bones.Count; bone++)
        {
            var joints = Array.ConvertAll(motion.Frames, frame => frame[bone]);
            var (position, rotation) = skeleton.Local(bone);
            // Writes no keyframes for the rest pose, and only one for a constant value.
            var rotations = Array.ConvertAll(joints, joint => joint.Rotation);
            if (rotations.Any(value => MathF.Abs(Quaternion.Dot(value, rotation)) < 0.999999f))
            {
                var isConstant = rotations.All(value => MathF.Abs(Quaternion.Dot(value, rotations[0])) > 0.999999f);
                var values = AddRotations(isConstant ? rotations[..1] : rotations);
                samplers.Add((isConstant ? firstTime : allTimes, values, bone, "rotation"));
            }
            AddVectorSampler("translation", Array.ConvertAll(joints, joint => Mirror(joint.Position)), Mirror(position));
            AddVectorSampler("scale", Array.ConvertAll(joints, joint => joint.Scale), Vector3.One);

            void AddVectorSampler(string path, Vector3[] vectors, Vector3 atRest)
            {
                if (vectors.All(value => Vector3.DistanceSquared(value, atRest) <= 1e-9f))
                    return;
                var isConstant = vectors.All(value => Vector3.DistanceSquared(value, vectors[0]) < 1e-9f);
                var values = _data.AddVectors(isConstant ? vectors[..1] : vectors);
                samplers.Add((isConstant ? firstTime : allTimes, values, bone, path));
            }
        }

        json.WriteString("name", motion.Name);
        WriteList(json, "channels", samplers.Count, i =>
        {
            json.WriteNumber("sampler", i);
            json.WriteStartObject("target");
            json.WriteNumber("node", _firstBone + samplers[i].Bone);
            json.WriteString("path", samplers[i].Path);
            json.WriteEndObject();
        });
        WriteList(json, "samplers", samplers.Count, i =>
        {
            json.WriteNumber("input", samplers[i].Times);
            json.WriteNumber("output", samplers[i].Values);
            json.WriteString("interpolation", "LINEAR");
        });
    }

    /// <summary>Adds rotations as normalized 16-bit integers.</summary>
    int AddRotations(Quaternion[] rotations)
    {
        var packed = new short[rotations.Length * 4];
        var last = Quaternion.Identity;
        for (var i = 0; i < rotations.Length; i++)
        {
            var rotation = Quaternion.Normalize(Mirror(rotations[i]));
            // Picks the sign that lets readers interpolate linearly from the previous rotation.
            last = Quaternion.Dot(last, rotation) < 0 ? -rotation : rotation;
            for (var part = 0; part < 4; part++)
            {
                packed[i * 4 + part] = (short)MathF.Round(last[part] * short.MaxValue);
            }
        }
        return _data.Add<short>(packed, BinaryBlock.Short, "VEC4", normalized: true, perElement: 4);
    }
}
