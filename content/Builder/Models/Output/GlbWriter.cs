using System.Numerics;
using System.Text.Json;

namespace Builder.Models;

/// <summary>
/// Writes a model as a binary glTF file. glTF is right-handed and looks along +z too, so everything is mirrored on x here
/// and the engine's reader mirrors it back. Node order: the model, its levels of detail, then the bones.
/// </summary>
public sealed class GlbWriter
{
    const int VertexData = 34962, IndexData = 34963;

    /// <summary>The extension of the format that allows normals in bytes.</summary>
    const string SmallNumbers = "KHR_mesh_quantization";

    readonly Model _model;
    readonly BinaryBlock _data = new();
    readonly int _firstBone;

    GlbWriter(Model model)
    {
        _model = model;
        _firstBone = 1 + model.Levels.Length;
    }

    public static byte[] Write(Model model) => new GlbWriter(model).Write();

    static Vector3 Mirror(Vector3 point) => point with { X = -point.X };

    static Quaternion Mirror(Quaternion turn) => new(turn.X, -turn.Y, -turn.Z, turn.W);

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
                json.WriteStringValue(SmallNumbers);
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
                json.WriteString("name", _model.Name);
                BinaryBlock.WriteNumbers(json, "children", [.. Enumerable.Range(1, _model.Levels.Length + (bones.Count > 0 ? 1 : 0)).Select(i => (float)i)]);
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
        var (place, turn) = skeleton.Local(bone);
        json.WriteString("name", skeleton.Bones[bone].Name);
        var children = Enumerable.Range(0, skeleton.Bones.Count).Where(i => skeleton.Bones[i].Parent == bone).Select(i => (float)(_firstBone + i)).ToArray();
        BinaryBlock.WriteNumbers(json, "children", children);
        place = Mirror(place);
        turn = Mirror(turn);
        BinaryBlock.WriteNumbers(json, "translation", [place.X, place.Y, place.Z]);
        BinaryBlock.WriteNumbers(json, "rotation", [turn.X, turn.Y, turn.Z, turn.W]);
    }

    void WriteMaterials(Utf8JsonWriter json) => WriteList(json, "materials", 2, i =>
    {
        json.WriteString("name", i == 1 ? "Glow" : _model.HairColour == null ? "Plain" : "Hair");
        json.WriteStartObject("pbrMetallicRoughness");
        if (i == 0 && _model.HairColour is { } hair)
            BinaryBlock.WriteNumbers(json, "baseColorFactor", [hair.Linear.X, hair.Linear.Y, hair.Linear.Z, 1]);
        json.WriteNumber("metallicFactor", 0);
        json.WriteNumber("roughnessFactor", 0.6);
        json.WriteEndObject();
        if (i == 1)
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
            ("COLOR_0", _data.Add<ushort>([.. vertices.SelectMany(Colour)], BinaryBlock.UnsignedShort, "VEC4", VertexData, true, 4)),
        };
        if (_model.Skeleton != null)
        {
            attributes.Add(("JOINTS_0", _data.Add<uint>(Array.ConvertAll(vertices, vertex => vertex.Follow.Bones), BinaryBlock.UnsignedByte, "VEC4", VertexData)));
            attributes.Add(("WEIGHTS_0", _data.Add<uint>(Array.ConvertAll(vertices, vertex => vertex.Follow.Weights), BinaryBlock.UnsignedByte, "VEC4", VertexData, true)));
        }

        json.WriteString("name", $"{_model.Name}_LOD{level}");
        json.WriteStartArray("primitives");
        WritePrimitive(json, attributes, mesh.Indices.AsSpan(0, mesh.FirstGlowing), 0);
        WritePrimitive(json, attributes, mesh.Indices.AsSpan(mesh.FirstGlowing), 1);
        json.WriteEndArray();
    }

    void WritePrimitive(Utf8JsonWriter json, List<(string Name, int Accessor)> attributes, ReadOnlySpan<int> indices, int material)
    {
        if (indices.Length == 0)
            return;
        // Mirroring turns every triangle inside out: exchanging two corners turns it back.
        var turned = new ushort[indices.Length];
        for (var i = 0; i < indices.Length; i += 3)
        {
            turned[i] = checked((ushort)indices[i]);
            turned[i + 1] = checked((ushort)indices[i + 2]);
            turned[i + 2] = checked((ushort)indices[i + 1]);
        }
        json.WriteStartObject();
        json.WriteStartObject("attributes");
        foreach (var (name, accessor) in attributes)
        {
            json.WriteNumber(name, accessor);
        }
        json.WriteEndObject();
        json.WriteNumber("indices", _data.Add<ushort>(turned, BinaryBlock.UnsignedShort, "SCALAR", IndexData));
        json.WriteNumber("material", material);
        json.WriteEndObject();
    }

    /// <summary>Skin is marked by an alpha of 0: nothing that bones move is seen through.</summary>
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
            var matrix = Matrix4x4.CreateFromQuaternion(Mirror(bone.Turn)) * Matrix4x4.CreateTranslation(Mirror(bone.Place));
            Matrix4x4.Invert(matrix, out inverse[i]);
            // Exactly (0, 0, 0, 1), as the format asks, whatever the inversion rounds to.
            (inverse[i].M14, inverse[i].M24, inverse[i].M34, inverse[i].M44) = (0, 0, 0, 1);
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
            var (place, turn) = skeleton.Local(bone);
            var turns = Array.ConvertAll(joints, joint => joint.Turn);
            if (turns.Any(value => MathF.Abs(Quaternion.Dot(value, turn)) < 0.999999f))
            {
                var kept = turns.All(value => MathF.Abs(Quaternion.Dot(value, turns[0])) > 0.999999f) ? turns[..1] : turns;
                samplers.Add((kept.Length == 1 ? firstTime : allTimes, AddTurns(kept), bone, "rotation"));
            }
            AddMoves("translation", Array.ConvertAll(joints, joint => Mirror(joint.Place)), Mirror(place));
            AddMoves("scale", Array.ConvertAll(joints, joint => joint.Scale), Vector3.One);

            void AddMoves(string path, Vector3[] values, Vector3 rest)
            {
                if (values.Any(value => Vector3.DistanceSquared(value, rest) > 1e-9f))
                {
                    var kept = values.All(value => Vector3.DistanceSquared(value, values[0]) < 1e-9f) ? values[..1] : values;
                    samplers.Add((kept.Length == 1 ? firstTime : allTimes, _data.AddVectors(kept), bone, path));
                }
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

    /// <summary>In 16-bit fractions; neighbours on the same side of the sphere, so that a reader may blend them plainly.</summary>
    int AddTurns(Quaternion[] turns)
    {
        var packed = new short[turns.Length * 4];
        var last = Quaternion.Identity;
        for (var i = 0; i < turns.Length; i++)
        {
            var turn = Quaternion.Normalize(Mirror(turns[i]));
            last = Quaternion.Dot(last, turn) < 0 ? -turn : turn;
            for (var part = 0; part < 4; part++)
            {
                packed[i * 4 + part] = (short)MathF.Round(last[part] * short.MaxValue);
            }
        }
        return _data.Add<short>(packed, BinaryBlock.Short, "VEC4", normalized: true, perElement: 4);
    }
}
