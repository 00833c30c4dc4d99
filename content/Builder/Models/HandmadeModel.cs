using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;
using SkiaSharp;

namespace Builder.Models;

/// <summary>A model that somebody made by hand, content/models/NAME.glb. The game shows it as it is; maps, paths and pictures are made from a copy.</summary>
static class HandmadeModel
{
    /// <summary>So many times may it be larger or smaller than what it replaces: centimetres and inches are more.</summary>
    const float MostGrowth = 20;

    /// <summary>The copy has the colours of its textures at the corners too, where pictures look for them.</summary>
    /// <param name="replaced">the recipe whose place it takes, if any</param>
    /// <exception cref="ModelSourceException">The game could not use it as it is; names the file.</exception>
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
                Colour(model, part);
            foreach (var material in model.LogicalMaterials)
            {
                if (material.FindChannel("BaseColor") is { } own)
                    own.Color = Vector4.One;
            }
            return model.WriteGLB(new WriteSettings { Validation = ValidationMode.Skip }).ToArray();
        }
        catch (FormatException mistake)
        {
            throw new ModelSourceException($"content/models/{name}.glb: {mistake.Message}");
        }
    }

    /// <summary>Whoever looks for the shape of a thing takes one mesh, and takes it as it lies there.</summary>
    static void CheckMeshes(ModelRoot model)
    {
        var nodes = model.LogicalNodes.Where(node => node.Mesh != null).OrderBy(node => node.Name, StringComparer.Ordinal).ToArray();
        if (nodes.Length == 0)
            throw new FormatException("it has no mesh");
        if (nodes.Length > 1 && nodes.Where((node, level) => node.Name?.EndsWith($"_LOD{level}", StringComparison.Ordinal) != true).Any())
            throw new FormatException($"it has {nodes.Length} meshes: join them into one, or let them end in _LOD0, _LOD1 and _LOD2 if they are levels of detail");
        if (nodes.Any(node => node.Mesh.Primitives.Any(part => part.GetVertexAccessor("NORMAL") == null)))
            throw new FormatException("it has no normals");
        if (nodes.FirstOrDefault(node => node.Skin == null && (node.WorldMatrix.Translation.Length() > 0.001f || Vector3.Distance(Vector3.TransformNormal(new(1, 2, 3), node.WorldMatrix), new(1, 2, 3)) > 0.01f)) is { } moved)
            throw new FormatException($"{moved.Name} is moved, turned or scaled: apply that to its mesh");
    }

    /// <summary>The game asks for movements by name, and hangs weapons and effects on the nodes whose names are more than a limb's.</summary>
    static void CheckNodes(ModelRoot model, Figure figure)
    {
        var lacking = figure.Clips.Select(clip => clip.Name).Except(model.LogicalAnimations.Select(clip => clip.Name)).Select(clip => $"the movement {clip}")
            .Concat((figure.Skeleton?.Bones ?? []).Select(bone => bone.Name).Where(bone => bone is "Root" or Person.HeadBone || bone.Contains('_'))
                .Except(model.LogicalNodes.Select(node => node.Name)).Select(bone => $"the bone {bone}")).ToArray();
        if (lacking.Length > 0)
            throw new FormatException($"it lacks {string.Join(", ", lacking)}");
    }

    /// <summary>Who has bones is as large as they make him.</summary>
    static void CheckSize(Engine.Model model, Figure figure)
    {
        if (figure.Skeleton != null || figure.SdfModel.Parts.Count == 0)
            return;
        var own = figure.SdfModel.Bounds;
        var growth = model.Mesh!.Bounds.Size.Length() / (Vector3.Distance(own.Low, own.High) * figure.Scale);
        if (growth is > MostGrowth or < 1 / MostGrowth)
            throw new FormatException(FormattableString.Invariant($"it is {growth:0.##} times as large as what it replaces: models are in metres"));
    }

    static void Colour(ModelRoot model, MeshPrimitive part)
    {
        var own = part.Material?.FindChannel("BaseColor");
        using var texture = own?.Texture?.PrimaryImage?.Content is { IsEmpty: false } picture ? SKBitmap.Decode(picture.Content.ToArray()) : null;
        var places = part.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array();
        var colours = Enumerable.Repeat(own?.Color ?? Vector4.One, part.GetVertexAccessor("POSITION").Count).ToArray();
        if (part.GetVertexAccessor("COLOR_0")?.AsColorArray() is { } painted)
            colours = [.. colours.Zip(painted, (colour, other) => colour * other)];
        if (texture != null && places != null)
            colours = [.. colours.Zip(places, (colour, place) => colour * Light(texture.GetPixel(At(place.X, texture.Width), At(place.Y, texture.Height))))];
        var accessor = model.CreateAccessor();
        accessor.SetVertexData(model.UseBufferView(MemoryMarshal.AsBytes(colours.AsSpan()).ToArray(), 0, null, 0, BufferMode.ARRAY_BUFFER), 0, colours.Length, new AttributeFormat(DimensionType.VEC4));
        part.SetVertexAccessor("COLOR_0", accessor);

        static int At(float share, int size) => Math.Min((int)((share - MathF.Floor(share)) * size), size - 1);

        static Vector4 Light(SKColor shown) => new(MathF.Pow(shown.Red / 255f, 2.2f), MathF.Pow(shown.Green / 255f, 2.2f), MathF.Pow(shown.Blue / 255f, 2.2f), 1);
    }
}
