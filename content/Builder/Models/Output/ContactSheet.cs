using System.Numerics;
using SkiaSharp;

namespace Builder.Models;

/// <summary>
/// Draws models side by side into a picture, so that recipes can be judged without the game:
/// <c>Builder model-sheet OUT.png [turn=35] [size=360] [columns=6] MODEL[:CLIP[@SECONDS]] ...</c>;
/// <c>aim</c> (height), <c>ahead</c> and <c>room</c> (percent) look closer, <c>level</c> shows another level of detail, <c>sheathed=1</c> hangs weapons on the back.
/// </summary>
public static class ContactSheet
{
    public static void Draw(string[] arguments)
    {
        var options = arguments.Skip(1).Where(word => word.Contains('=')).Select(word => word.Split('=')).ToDictionary(pair => pair[0], pair => float.Parse(pair[1]));
        var items = arguments.Skip(1).Where(word => !word.Contains('=')).ToArray();
        var size = (int)options.GetValueOrDefault("size", 360);
        var columns = Math.Min(items.Length, (int)options.GetValueOrDefault("columns", 6));
        var models = Build(1, items, levels: 3);
        foreach (var model in models.Values)
        {
            Console.WriteLine($"{model.Name}: {string.Join(", ", model.Levels.Select(level => level.TriangleCount))} triangles");
        }

        using var sheet = new SKBitmap(columns * size, (items.Length + columns - 1) / columns * size);
        using var canvas = new SKCanvas(sheet);
        using var paint = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        using var font = new SKFont(SKTypeface.Default, 14);
        var pictures = items.AsParallel().AsOrdered().Select(item => DrawItem(models, item, size, options)).ToArray();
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

    /// <summary>One model without ground or sky, to be put into another picture.</summary>
    public static SKBitmap CutOut(Dictionary<string, Model> models, string item, int size, float turn, float tilt, float aim = 50, float room = 115, float ahead = 50) =>
        DrawItem(models, item, size, new() { ["turn"] = turn, ["tilt"] = tilt, ["aim"] = aim, ["ahead"] = ahead, ["room"] = room, ["cutout"] = 1 });

    /// <summary>The models that are named, and what they carry.</summary>
    /// <param name="grain">How much coarser than in the game: small pictures take a fraction of the time.</param>
    public static Dictionary<string, Model> Build(float grain, IEnumerable<string> items, int levels = 1)
    {
        var names = items.Select(item => item.Split(':')[0]).Distinct().ToList();
        var models = new Dictionary<string, Model>();
        while (names.Except(models.Keys).ToArray() is { Length: > 0 } missing)
        {
            foreach (var model in missing.AsParallel().Select(name => Build(Recipes.Find(name))).ToArray())
            {
                models[model.Name] = model;
                names.AddRange(model.Carries.Select(carried => carried.Model));
            }
        }
        return models;

        Model Build(Recipe recipe) => Model.Build(recipe with { Step = recipe.Step * grain }, levels);
    }

    static SKBitmap DrawItem(Dictionary<string, Model> models, string item, int size, Dictionary<string, float> options)
    {
        var words = item.Split(':', '@');
        var model = models[words[0]];
        var level = (int)options.GetValueOrDefault("level");
        var places = Places(models, model, words.ElementAtOrDefault(1), words.Length > 2 ? float.Parse(words[2]) : 0);
        var solids = new List<(Model Model, Matrix4x4[]? Skin, Matrix4x4 Place)> { (model, places == null ? null : Skin(model, places), Matrix4x4.Identity) };
        foreach (var (name, usual) in model.Carries)
        {
            var node = options.ContainsKey("sheathed") ? usual.Replace("Weapon_Bone", "Socket_weapon") : usual;
            var carried = models[name];
            var place = places![model.Skeleton!.IndexOf(node)];
            // Worn things that have bones of their own (hair) bring the bone they hang on.
            var skin = carried.Skeleton == null ? null : Enumerable.Repeat(Matrix4x4.CreateTranslation(-carried.Skeleton[node]), carried.Skeleton.Bones.Count).ToArray();
            solids.Add((carried, skin, place));
        }

        var low = model.Levels[0].Vertices.Aggregate(new Vector3(float.MaxValue), (a, vertex) => Vector3.Min(a, vertex.Point));
        var high = model.Levels[0].Vertices.Aggregate(new Vector3(float.MinValue), (a, vertex) => Vector3.Max(a, vertex.Point));
        var middle = new Vector3((low.X + high.X) / 2, float.Lerp(low.Y, high.Y, options.GetValueOrDefault("aim", 50) / 100), float.Lerp(low.Z, high.Z, options.GetValueOrDefault("ahead", 50) / 100));
        var radius = (high - low).Length() / 2 * options.GetValueOrDefault("room", words.Length > 1 ? 115 : 100) / 100;
        var painter = new SoftwarePainter(size, middle, radius, options.GetValueOrDefault("turn", 25), options.GetValueOrDefault("tilt", 12));
        var isCutOut = options.ContainsKey("cutout");
        if (!isCutOut)
            painter.DrawGround(low.Y < -0.12f ? low.Y : 0);
        foreach (var (solid, skin, place) in solids)
        {
            painter.Draw(solid.Levels[level], skin, place, solid.HairColour?.Linear ?? Vector3.One);
        }
        return painter.Finish(isCutOut);
    }

    /// <summary>What has no movements of its own, as clothes, takes them from another figure on the sheet.</summary>
    static Matrix4x4[]? Places(Dictionary<string, Model> models, Model model, string? clip, float time)
    {
        if (model.Skeleton == null)
            return null;
        var motion = clip == null ? null : models.Values.Prepend(model).SelectMany(lender => lender.Motions).FirstOrDefault(motion => motion.Name == clip) ?? throw new ArgumentException($"{model.Name} has no movement \"{clip}\".");
        var frame = motion?.Frames[Math.Clamp((int)MathF.Round(time * Model.FramesPerSecond), 0, motion.Frames.Length - 1)];
        var places = new Matrix4x4[model.Skeleton.Bones.Count];
        for (var i = 0; i < places.Length; i++)
        {
            var (place, turn) = model.Skeleton.Local(i);
            var parent = model.Skeleton.Bones[i].Parent;
            places[i] = (frame?[i] ?? new Joint(place, turn, Vector3.One)).Matrix * (parent < 0 ? Matrix4x4.Identity : places[parent]);
        }
        return places;
    }

    static Matrix4x4[] Skin(Model model, Matrix4x4[] places) => [.. places.Select((place, i) =>
    {
        var bone = model.Skeleton!.Bones[i];
        Matrix4x4.Invert(Matrix4x4.CreateFromQuaternion(bone.Turn) * Matrix4x4.CreateTranslation(bone.Place), out var back);
        return back * place;
    })];
}
