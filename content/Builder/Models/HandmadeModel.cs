using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;
using SkiaSharp;

namespace Builder.Models;

/// <summary>Checks a handmade model, and copies it for the builder. The game loads the original.</summary>
static class HandmadeModel
{
    /// <summary>Maximum size ratio to the replaced model. Files in centimetres or inches exceed it.</summary>
    const float MostGrowth = 20;

    /// <summary>Returns a copy with textures baked into the vertex colours, because the builder draws models without textures.</summary>
    /// <param name="replaced">Recipe that the handmade model replaces; null if there is none.</param>
    /// <exception cref="ModelSourceException">The game could not show the model correctly. The message names the file.</exception>
    public static byte[] Copy(string file, Recipe? replaced)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        var bytes = File.ReadAllBytes(file);
        try
        {
            var shown = ModelReader.Read(name, bytes);
            var model = ModelRoot.ParseGLB(bytes, new ReadSettings { Validation = ValidationMode.Skip });
            CheckMeshes(model);
            if (replaced?.Make() is { } figure)
            {
                CheckNodes(model, figure);
                CheckSize(shown, figure);
            }
            foreach (var part in model.LogicalMeshes.SelectMany(mesh => mesh.Primitives))
                BakeVertexColours(model, part);
            foreach (var material in model.LogicalMaterials)
            {
                if (material.FindChannel("BaseColor") is { } own)
                    own.Color = Vector4.One; // the vertex colours include it now, and it must not apply twice
            }
            return model.WriteGLB(new WriteSettings { Validation = ValidationMode.Skip }).ToArray();
        }
        catch (FormatException mistake)
        {
            throw new ModelSourceException($"content/models/{name}.glb: {mistake.Message}");
        }
    }

    /// <summary>Throws if the game would not show the meshes as they look in the file.</summary>
    static void CheckMeshes(ModelRoot model)
    {
        var nodes = model.LogicalNodes.Where(node => node.Mesh != null).OrderBy(node => node.Name, StringComparer.Ordinal).ToArray();
        if (nodes.Length == 0)
            throw new FormatException("it has no mesh");
        var areLevels = nodes.Index().All(node => node.Item.Name?.EndsWith($"_LOD{node.Index}", StringComparison.Ordinal) == true);
        if (nodes.Length > 1 && !areLevels)
            throw new FormatException($"it has {nodes.Length} meshes: join them into one, or let them end in _LOD0, _LOD1 and _LOD2 if they are levels of detail");
        if (nodes.Any(node => node.Mesh.Primitives.Any(part => part.GetVertexAccessor("NORMAL") == null)))
            throw new FormatException("it has no normals");
        var moved = Array.Find(nodes, node => node.Skin == null && IsTransform(node.WorldMatrix));
        if (moved != null)
            throw new FormatException($"{moved.Name} is moved, turned or scaled: apply that to its mesh");
    }

    /// <summary>Whether the matrix moves, rotates or scales by more than a rounding error.</summary>
    static bool IsTransform(Matrix4x4 matrix)
    {
        // A test vector: nearly every rotation or scale changes it.
        var vector = new Vector3(1, 2, 3);
        return matrix.Translation.Length() > 0.001f || Vector3.Distance(Vector3.TransformNormal(vector, matrix), vector) > 0.01f;
    }

    /// <summary>Throws if the model lacks a clip or bone that the game needs.</summary>
    static void CheckNodes(ModelRoot model, Figure figure)
    {
        var clips = figure.Clips.Select(clip => clip.Name);
        var bones = (figure.Skeleton?.Bones ?? []).Select(bone => bone.Name).Where(bone => (bone is "Root" or Person.HeadBone) || bone.Contains('_'));
        string[] lacking =
        [
            .. clips.Except(model.LogicalAnimations.Select(clip => clip.Name)).Select(clip => $"the movement {clip}"),
            .. bones.Except(model.LogicalNodes.Select(node => node.Name)).Select(bone => $"the bone {bone}"),
        ];
        if (lacking.Length > 0)
            throw new FormatException($"it lacks {string.Join(", ", lacking)}");
    }

    /// <summary>Throws if the size differs too much from that of the replaced model.</summary>
    static void CheckSize(Engine.Model model, Figure figure)
    {
        // Skips models with a skeleton, because bones can scale the mesh.
        if (figure.Skeleton != null || figure.SdfModel.Parts.Count == 0)
            return;
        var own = figure.SdfModel.Bounds;
        var growth = model.Mesh!.Bounds.Size.Length() / (Vector3.Distance(own.Low, own.High) * figure.Scale);
        if (growth is > MostGrowth or < 1 / MostGrowth)
            throw new FormatException(FormattableString.Invariant($"it is {growth:0.##} times as large as what it replaces: models are in metres"));
    }

    static void BakeVertexColours(ModelRoot model, MeshPrimitive part)
    {
        var material = part.Material?.FindChannel("BaseColor");
        using var texture = material?.Texture?.PrimaryImage?.Content is { IsEmpty: false } image ? SKBitmap.Decode(image.Content.ToArray()) : null;
        var coordinates = part.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array();
        var colours = Enumerable.Repeat(material?.Color ?? Vector4.One, part.GetVertexAccessor("POSITION").Count).ToArray();
        if (part.GetVertexAccessor("COLOR_0")?.AsColorArray() is { } ownColours)
            colours = [.. colours.Zip(ownColours, (colour, own) => colour * own)];
        if (texture != null && coordinates != null)
            colours = [.. colours.Zip(coordinates, (colour, uv) => colour * ToLinear(texture.GetPixel(PixelAt(uv.X, texture.Width), PixelAt(uv.Y, texture.Height))))];
        var accessor = model.CreateAccessor();
        accessor.SetVertexData(model.UseBufferView(MemoryMarshal.AsBytes(colours.AsSpan()).ToArray(), target: BufferMode.ARRAY_BUFFER),
            bufferByteOffset: 0, colours.Length, new AttributeFormat(DimensionType.VEC4));
        part.SetVertexAccessor("COLOR_0", accessor);

        // Texture coordinates repeat after 1.
        static int PixelAt(float coordinate, int size) => Math.Min((int)((coordinate - MathF.Floor(coordinate)) * size), size - 1);

        static Vector4 ToLinear(SKColor colour) => new(MathF.Pow(colour.Red / 255f, 2.2f), MathF.Pow(colour.Green / 255f, 2.2f), MathF.Pow(colour.Blue / 255f, 2.2f), 1);
    }
}
