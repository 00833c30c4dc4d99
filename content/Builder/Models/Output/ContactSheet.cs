using System.Numerics;
using Builder.Art.Scenery;
using SkiaSharp;

namespace Builder.Models;

/// <summary>
/// Renders models to images: pictures for the game, or a sheet to check recipes without the game:
/// <c>Builder model-sheet OUT.png [OPTION=NUMBER ...] MODEL[:CLIP[@SECONDS]] ...</c>. The options, with their defaults:
/// <list type="bullet">
/// <item>turn=25, tilt=12: direction of the view, in degrees</item>
/// <item>size=360: size of each model's picture, in pixels</item>
/// <item>columns=6: maximum number of models in a row</item>
/// <item>aim=50: height of the picture's centre, in percent of the model's height</item>
/// <item>ahead=50: position of the picture's centre between the model's back (0) and front (100)</item>
/// <item>room=100: size of the visible part, in percent of the model's diagonal; 115 if a clip is given</item>
/// <item>level=0: level of detail; 0 is the finest</item>
/// <item>sheathed: not set; sheathed=1 shows weapons on the back instead of in the hands</item>
/// </list>
/// </summary>
static class ContactSheet
{
    public static void Draw(string[] arguments)
    {
        var options = arguments.Skip(1).Where(word => word.Contains('=')).Select(word => word.Split('=')).ToDictionary(pair => pair[0], pair => float.Parse(pair[1]));
        var items = arguments.Skip(1).Where(word => !word.Contains('=')).ToArray();
        var size = (int)options.GetValueOrDefault("size", 360);
        var columns = Math.Min(items.Length, (int)options.GetValueOrDefault("columns", 6));
        var names = items.Select(item => item.Split(':')[0]).Distinct().ToArray();
        var models = new SceneModels(name => GlbWriter.Write(Model.Build(Recipes.Find(name))));

        using var sheet = new SKBitmap(columns * size, (items.Length + columns - 1) / columns * size);
        using var canvas = new SKCanvas(sheet);
        using var paint = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        using var font = new SKFont(SKTypeface.Default, 14);
        var pictures = items.AsParallel().AsOrdered().Select(item => DrawItem(models, item, size, options, names)).ToArray();
        foreach (var name in names)
        {
            Console.WriteLine($"{name}: {string.Join(", ", Enumerable.Range(0, 3).Select(level => models.Find(name).At(level).Indices.Length / 3))} triangles");
        }
        for (var i = 0; i < items.Length; i++)
        {
            var corner = new SKPoint(i % columns * size, i / columns * size);
            canvas.DrawBitmap(pictures[i], corner, SKSamplingOptions.Default);
            canvas.DrawText(items[i], corner.X + 8, corner.Y + size - 8, SKTextAlign.Left, font, paint);
            pictures[i].Dispose();
        }
        using var file = File.Create(arguments[0]);
        sheet.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    /// <summary>Draws one model on a transparent background.</summary>
    /// <param name="heightPercent">Height of the picture's centre, in percent of the model's height.</param>
    /// <param name="sizePercent">Size of the visible part, in percent of the model's diagonal.</param>
    /// <param name="depthPercent">Position of the picture's centre between the model's back (0) and front (100).</param>
    /// <param name="percentOf">Model that the percentages refer to; null for the drawn one.</param>
    public static SKBitmap CutOut(
        SceneModels models, string item, int size, float turn, float tilt, float heightPercent = 50, float sizePercent = 115, float depthPercent = 50, string? percentOf = null)
    {
        var options = new Dictionary<string, float>
        {
            ["turn"] = turn, ["tilt"] = tilt, ["aim"] = heightPercent, ["ahead"] = depthPercent, ["room"] = sizePercent, ["cutout"] = 1,
        };
        return DrawItem(models, item, size, options, others: [], percentOf);
    }

    /// <param name="others">Models whose clips are used if the model itself lacks them, as clothes do.</param>
    static SKBitmap DrawItem(SceneModels models, string item, int size, Dictionary<string, float> options, string[] others, string? percentOf = null)
    {
        // MODEL:CLIP@SECONDS
        var words = item.Split(':', '@');
        var model = models.Find(words[0]);
        var clip = words.ElementAtOrDefault(1);
        var time = words.Length > 2 ? float.Parse(words[2]) : 0;
        var mover = clip == null ? model : others.Select(models.Find).Prepend(model).FirstOrDefault(other => other.Has(clip));
        if (mover == null)
            throw new ArgumentException($"{words[0]} has no clip \"{clip}\".");
        var level = (int)options.GetValueOrDefault("level");
        var pose = clip == null ? null : mover.Pose(clip, time);
        var meshes = new List<ModelMesh> { Place(model.At(level), pose, Matrix4x4.Identity) };
        foreach (var (name, usual) in models.CarriedBy(words[0]))
        {
            var node = options.ContainsKey("sheathed") ? usual.Replace("Weapon_Bone", "Socket_weapon") : usual;
            var carried = models.Find(name);
            var mesh = carried.At(level);
            // Models with bones, such as hair, already include the node's offset.
            var hold = mesh.Bones.Length > 0 ? Matrix4x4.CreateTranslation(-carried.PlaceOf(node).Translation) : Matrix4x4.Identity;
            meshes.Add(Place(mesh, pose: null, hold * mover.PlaceOf(node, clip, time)));
        }

        var measured = percentOf == null ? model : models.Find(percentOf);
        var atRest = Place(measured.At(0), pose: null, Matrix4x4.Identity).Vertices;
        var low = atRest.Aggregate(new Vector3(float.MaxValue), (a, vertex) => Vector3.Min(a, vertex.Point));
        var high = atRest.Aggregate(new Vector3(float.MinValue), (a, vertex) => Vector3.Max(a, vertex.Point));
        var middle = new Vector3(
            (low.X + high.X) / 2,
            float.Lerp(low.Y, high.Y, options.GetValueOrDefault("aim", 50) / 100),
            float.Lerp(low.Z, high.Z, options.GetValueOrDefault("ahead", 50) / 100));
        // A model that plays a clip needs more room than at rest.
        var room = options.GetValueOrDefault("room", words.Length > 1 ? 115 : 100);
        var radius = (high - low).Length() / 2 * room / 100;
        var painter = new SoftwarePainter(size, middle, radius, options.GetValueOrDefault("turn", 25), options.GetValueOrDefault("tilt", 12));
        var isCutOut = options.ContainsKey("cutout");
        if (!isCutOut)
            painter.DrawGround(low.Y < -0.12f ? low.Y : 0);
        foreach (var mesh in meshes)
            painter.Draw(mesh, skin: null, Matrix4x4.Identity, tint: Vector3.One);
        return painter.Finish(isCutOut);
    }

    /// <summary>Converts a mesh from a model file. Reverses the triangles, because the file is mirrored on x.</summary>
    static ModelMesh Place(SceneModel.Level mesh, Matrix4x4[]? pose, Matrix4x4 place)
    {
        place *= Matrix4x4.CreateScale(-1, 1, 1);
        var vertices = mesh.Colours.Select((colour, i) =>
        {
            var (point, normal) = mesh.Corner(i, pose, place);
            return new Vertex(point, normal, colour, default);
        });
        return new([.. vertices], [.. mesh.Indices.Chunk(3).SelectMany(corners => new[] { corners[0], corners[2], corners[1] })], mesh.FirstGlowing);
    }
}
