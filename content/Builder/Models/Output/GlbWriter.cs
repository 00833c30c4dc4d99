using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using SharpGLTF.Transforms;
using SharpGLTF.Validation;

namespace Builder.Models;

/// <summary>Writes a model as a binary glTF file, mirrored on x because glTF is right-handed.</summary>
public sealed class GlbWriter
{
    /// <summary>Indices of the materials.</summary>
    const int Plain = 0, Glowing = 1;

    readonly Model _model;
    readonly ModelRoot _file = ModelRoot.CreateModel();

    GlbWriter(Model model) => _model = model;

    public static byte[] Write(Model model) => new GlbWriter(model).Write();

    byte[] Write()
    {
        AddMaterial(_model.HairColour == null ? "Plain" : "Hair", _model.HairColour?.Linear ?? Vector3.One, emission: Vector3.Zero);
        AddMaterial("Glow", Vector3.One, emission: Vector3.One);
        var top = _file.UseScene(0).CreateNode(_model.Name);
        foreach (var (level, mesh) in _model.Levels.Index())
        {
            var node = top.CreateNode($"{_model.Name}_LOD{level}");
            node.Mesh = AddMesh(node.Name, mesh);
        }
        if (_model.Skeleton != null)
        {
            var bones = AddBones(_model.Skeleton, top);
            BindMeshes(bones);
            foreach (var motion in _model.Motions)
                AddAnimation(motion, bones);
        }
        // Skips the validation, which rejects some rounded normals of terrain as too short. The shader normalizes them.
        return _file.WriteGLB(new WriteSettings { Validation = ValidationMode.Skip }).ToArray();
    }

    static Vector3 Mirror(Vector3 point) => point with { X = -point.X };

    static Quaternion Mirror(Quaternion rotation) => new(rotation.X, -rotation.Y, -rotation.Z, rotation.W);

    void AddMaterial(string name, Vector3 colour, Vector3 emission)
    {
        var material = _file.CreateMaterial(name);
        material.InitializePBRMetallicRoughness();
        var baseColour = material.FindChannel("BaseColor")!.Value;
        baseColour.Color = new(colour, 1);
        var emissive = material.FindChannel("Emissive")!.Value;
        emissive.Color = new(emission, 1);
        // The game ignores these values. Without them, other programs would show metal, glTF's default.
        var surface = material.FindChannel("MetallicRoughness")!.Value;
        surface.SetFactor("MetallicFactor", 0);
        surface.SetFactor("RoughnessFactor", 0.6f);
    }

    Mesh AddMesh(string name, ModelMesh from)
    {
        var vertices = from.Vertices;
        var attributes = new Dictionary<string, Accessor>
        {
            ["POSITION"] = AddVertexData(Array.ConvertAll(vertices, vertex => Mirror(vertex.Point)), DimensionType.VEC3, EncodingType.FLOAT),
            ["NORMAL"] = AddVertexData(Array.ConvertAll(vertices, PackedNormal.Of), DimensionType.VEC3, EncodingType.BYTE, isNormalized: true),
            ["COLOR_0"] = AddVertexData(Array.ConvertAll(vertices, PackedColour.Of), DimensionType.VEC4, EncodingType.UNSIGNED_SHORT, isNormalized: true),
        };
        if (_model.Skeleton != null)
        {
            attributes["JOINTS_0"] = AddVertexData(Array.ConvertAll(vertices, vertex => vertex.Follow.Bones), DimensionType.VEC4, EncodingType.UNSIGNED_BYTE);
            attributes["WEIGHTS_0"] = AddVertexData(Array.ConvertAll(vertices, vertex => vertex.Follow.Weights), DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, isNormalized: true);
        }
        var mesh = _file.CreateMesh(name);
        AddTriangles(from.Indices[..from.FirstGlowing], Plain);
        AddTriangles(from.Indices[from.FirstGlowing..], Glowing);
        return mesh;

        void AddTriangles(int[] indices, int material)
        {
            if (indices.Length == 0)
                return;
            var primitive = mesh.CreatePrimitive();
            primitive.Material = _file.LogicalMaterials[material];
            primitive.SetIndexAccessor(AddIndices(indices));
            foreach (var (attribute, values) in attributes)
                primitive.SetVertexAccessor(attribute, values);
        }
    }

    /// <summary>Adds one value for each vertex.</summary>
    Accessor AddVertexData<T>(T[] values, DimensionType dimensions, EncodingType encoding, bool isNormalized = false) where T : unmanaged
    {
        var accessor = _file.CreateAccessor();
        var view = _file.UseBufferView(ToBytes(values), byteStride: Unsafe.SizeOf<T>(), target: BufferMode.ARRAY_BUFFER);
        accessor.SetData(view, bufferByteOffset: 0, values.Length, new AttributeFormat(dimensions, encoding, isNormalized));
        return accessor;
    }

    Accessor AddIndices(int[] indices)
    {
        // Mirroring turns every triangle inside out. Swapping two vertices turns it back.
        var mirrored = new ushort[indices.Length];
        for (var i = 0; i < indices.Length; i += 3)
        {
            mirrored[i] = checked((ushort)indices[i]);
            mirrored[i + 1] = checked((ushort)indices[i + 2]);
            mirrored[i + 2] = checked((ushort)indices[i + 1]);
        }
        var accessor = _file.CreateAccessor();
        var view = _file.UseBufferView(ToBytes(mirrored), target: BufferMode.ELEMENT_ARRAY_BUFFER);
        accessor.SetIndexData(view, bufferByteOffset: 0, mirrored.Length, IndexEncodingType.UNSIGNED_SHORT);
        return accessor;
    }

    static byte[] ToBytes<T>(T[] values) where T : unmanaged => MemoryMarshal.AsBytes(values.AsSpan()).ToArray();

    /// <summary>A normal in bytes. The fourth is empty, because glTF aligns the data of each vertex to four bytes.</summary>
    readonly record struct PackedNormal(sbyte X, sbyte Y, sbyte Z, sbyte Empty)
    {
        public static PackedNormal Of(Vertex vertex)
        {
            var normal = Vector3.Round(Mirror(vertex.Normal) * sbyte.MaxValue);
            return new((sbyte)normal.X, (sbyte)normal.Y, (sbyte)normal.Z, Empty: 0);
        }
    }

    /// <summary>A colour in 16-bit channels. Alpha is not opacity: see <see cref="PartMaterial.Alpha"/>.</summary>
    readonly record struct PackedColour(ushort Red, ushort Green, ushort Blue, ushort Alpha)
    {
        public static PackedColour Of(Vertex vertex)
        {
            var colour = Vector3.Clamp(vertex.Colour, Vector3.Zero, Vector3.One) * ushort.MaxValue;
            return new((ushort)colour.X, (ushort)colour.Y, (ushort)colour.Z, (ushort)(vertex.Alpha * ushort.MaxValue));
        }
    }

    static Node[] AddBones(Skeleton skeleton, Node top)
    {
        var bones = new Node[skeleton.Bones.Count];
        for (var i = 0; i < bones.Length; i++)
        {
            var bone = skeleton.Bones[i];
            var parent = bone.Parent < 0 ? top : bones[bone.Parent];
            var (position, rotation) = skeleton.Local(i);
            bones[i] = parent.CreateNode(bone.Name);
            bones[i].LocalTransform = new AffineTransform(Mirror(rotation), Mirror(position));
        }
        return bones;
    }

    /// <summary>Lets the bones move the meshes of all levels of detail.</summary>
    void BindMeshes(Node[] bones)
    {
        var skin = _file.CreateSkin();
        skin.BindJoints(bones);
        skin.Skeleton = bones[0];
        foreach (var node in _file.LogicalNodes.Where(node => node.Mesh != null))
            node.Skin = skin;
    }

    void AddAnimation(Motion motion, Node[] bones)
    {
        var animation = _file.CreateAnimation(motion.Name);
        foreach (var (i, bone) in bones.Index())
        {
            var joints = Array.ConvertAll(motion.Frames, frame => frame[i]);
            var atRest = bone.LocalTransform;
            var rotations = KeysOf(joints, joint => Mirror(joint.Rotation), atRest.Rotation, AreClose);
            var positions = KeysOf(joints, joint => Mirror(joint.Position), atRest.Translation, AreClose);
            var scales = KeysOf(joints, joint => joint.Scale, atRest.Scale, AreClose);
            if (rotations.Length > 0)
                animation.CreateRotationChannel(bone, WithTimes(Round(rotations)));
            if (positions.Length > 0)
                animation.CreateTranslationChannel(bone, WithTimes(positions));
            if (scales.Length > 0)
                animation.CreateScaleChannel(bone, WithTimes(scales));
        }

        Dictionary<float, T> WithTimes<T>(T[] keys) => keys.Index().ToDictionary(key => motion.Length * key.Index / (motion.Frames.Length - 1), key => key.Item);
    }

    /// <summary>Returns the values that need keyframes: none if the bone stays in its rest pose, one if the value is constant, otherwise all.</summary>
    static T[] KeysOf<T>(Joint[] joints, Converter<Joint, T> read, T atRest, Func<T, T, bool> areClose)
    {
        var values = Array.ConvertAll(joints, read);
        if (values.All(value => areClose(value, atRest)))
            return [];
        return values.All(value => areClose(value, values[0])) ? values[..1] : values;
    }

    static bool AreClose(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-9f;

    static bool AreClose(Quaternion a, Quaternion b) => MathF.Abs(Quaternion.Dot(a, b)) > 0.999999f;

    /// <summary>Rounds rotations to 16 bits, because the bundles compress them better then.</summary>
    static Quaternion[] Round(Quaternion[] rotations)
    {
        var rounded = new Quaternion[rotations.Length];
        var last = Quaternion.Identity;
        for (var i = 0; i < rotations.Length; i++)
        {
            var rotation = Quaternion.Normalize(rotations[i]);
            // Picks the sign that lets readers interpolate linearly from the previous rotation.
            last = Quaternion.Dot(last, rotation) < 0 ? -rotation : rotation;
            rounded[i] = (Vector4.Round(last.AsVector4() * short.MaxValue) / short.MaxValue).AsQuaternion();
        }
        return rounded;
    }
}
