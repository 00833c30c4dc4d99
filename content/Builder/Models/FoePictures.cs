/*
 * Cuts monsters out of their models and composes them into two kinds of pictures: wide scenes over
 * a blurred landscape, and round emblems on a coloured disc. Run lists what the pictures depend on
 * and hands Write to Stamp.Renew. Write then goes through both tables in parallel, with WriteScene
 * and WriteEmblem doing the drawing. The landscapes and models have to exist before that, because
 * they are read from the artifacts folder.
 */
using Builder.Art;
using Builder.Art.Scenery;
using SkiaSharp;

namespace Builder.Models;

/// <summary>Draws monsters in front of landscapes, and the faces of bosses on round emblems.</summary>
public sealed class FoePictures(string root)
{
    /// <summary>
    /// Size is the side of a scene's square cut-out. It exceeds Height on purpose: the lower part
    /// of the monster falls outside the picture.
    /// </summary>
    const int Width = 640, Height = 360, Size = 600, EmblemSize = 384;

    /// <summary>Monsters in front of a landscape; "Turn" is in degrees.</summary>
    static readonly (string Name, string Figure, float Turn, string Place)[] Scenes =
    [
        ("UI/Boss/boss_grizzek", "boss_grizzek:idle@0", 20, "UI/Dungeon/dungeon_forest"),
        ("UI/Boss/boss_golem", "boss_golem:idle@0", 20, "UI/Dungeon/dungeon_pass"),
        ("UI/Boss/boss_alderic", "boss_alderic:idle@0", 14, "UI/Dungeon/dungeon_crypt"),
        ("UI/Dungeon/portal_5", "boss_dragon:idle@0", 35, "UI/Dungeon/dungeon_mines"),
        ("UI/Dungeon/portal_10", "monster_orc:idle@0", 20, "UI/Dungeon/dungeon_halls"),
        ("UI/Dungeon/portal_16", "monster_boar:idle@0", 40, "UI/Dungeon/dungeon_ruins"),
        ("UI/Colosseum/colosseum_trial", "monster_orc:battle@0", -16, "UI/Colosseum/colosseum_castle"),
    ];

    /// <summary>Emblems of bosses. Turn, Aim and Room are options of <see cref="ContactSheet"/>.</summary>
    static readonly (string Name, string Figure, float Turn, float Aim, float Room, SKColor Ground)[] Emblems =
    [
        ("boss_grizzek", "boss_grizzek:idle@0", 22, 84, 52, new(0xFF3F5E2C)),
        ("boss_golem", "boss_golem:idle@0", 22, 82, 58, new(0xFF46525E)),
        ("boss_alderic", "boss_alderic:idle@0", 18, 86, 42, new(0xFF4E3A70)),
        ("boss_varkhan", "boss_dragon:idle@0", 8, 82, 40, new(0xFF7A2C1E)),
        ("boss_ravager", "boss_ravager:idle@0", 18, 84, 50, new(0xFF6A4A22)),
    ];

    string Pictures => Path.Combine(root, "artifacts", "content", "pictures");

    string Models => Path.Combine(root, "artifacts", "content", "models");

    public void Run()
    {
        var folder = Path.Combine(Pictures, "foes");
        // Lists the code that shapes these pictures. Add a file here if the drawing starts to
        // depend on it; otherwise its changes are not among the sources.
        string[] code = ["Models/FoePictures.cs", "Models/Output/ContactSheet.cs", "Models/Output/SoftwarePainter.cs", "Art/Scenery/SceneModel.cs"];
        // The two stamps stand for all landscapes and models, so these need not be listed one by
        // one.
        string[] sources = [Path.Combine(Pictures, "lands", "stamp"), Path.Combine(Models, "stamp"), .. code.Select(file => Path.Combine(root, "content", "Builder", file))];
        Stamp.Renew(folder, root, sources, () => Write(folder));
    }

    void Write(string folder)
    {
        // Shared by all threads of both loops. Each iteration has its own bitmap and writes to its
        // own path, so the order does not matter.
        var models = new SceneModels(Models);
        Parallel.ForEach(Scenes, scene =>
        {
            using var foe = ContactSheet.CutOut(models, scene.Figure, Size, scene.Turn, tilt: 4);
            WriteScene(foe, scene.Place, Path.Combine(folder, scene.Name + ".png"));
        });
        Parallel.ForEach(Emblems, emblem =>
        {
            using var foe = ContactSheet.CutOut(models, emblem.Figure, EmblemSize, emblem.Turn, tilt: 4, emblem.Aim, emblem.Room);
            WriteEmblem(foe, emblem.Ground, Path.Combine(folder, "UI/BossNameImg", emblem.Name + ".png"));
        });
    }

    void WriteScene(SKBitmap foe, string place, string path)
    {
        using var picture = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(picture);
        using var land = SKBitmap.Decode(Path.Combine(Pictures, "lands", place + ".png"));
        // Modulate multiplies the channels, leaving about 63% of red and green and 67% of blue.
        // The darker, blurred land lets the monster stand out.
        using var far = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(3, 3), ColorFilter = SKColorFilter.CreateBlendMode(new(160, 160, 172), SKBlendMode.Modulate) };
        // Draws 10 pixels beyond each edge, so that the blur's soft border falls outside the
        // picture.
        canvas.DrawBitmap(land, new SKRect(-10, -10, Width + 10, Height + 10), SKSamplingOptions.Default, far);
        // Finds the monster's top edge, which all scenes show at the same height.
        var firstRow = Enumerable.Range(0, Size).First(y => Enumerable.Range(0, Size).Any(x => foe.GetPixel(x, y).Alpha > 0));
        // Puts the top of the monster at 360 * 0.205 = 73.8. If its first visible row is 50, the
        // bitmap starts at 23.8. A fully transparent cut-out has no such row, and First throws.
        var corner = new SKPoint((Width - Size) / 2f, Height * 0.205f - firstRow);
        using var shadow = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadowOnly(0, 4, 14, 14, SKColors.Black) };
        // Draws only the shadow; the monster itself follows on top.
        canvas.DrawBitmap(foe, corner, SKSamplingOptions.Default, shadow);
        canvas.DrawBitmap(foe, corner, SKSamplingOptions.Default);
        canvas.Flush();
        PictureFiles.WritePlain(picture, path);
    }

    static void WriteEmblem(SKBitmap foe, SKColor ground, string path)
    {
        using var picture = new SKBitmap(new SKImageInfo(EmblemSize, EmblemSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        // The radius is 192 - 8 = 184. Half of the rim's width of 7 lies outside it, which still
        // fits within the margin of 8.
        const float Middle = EmblemSize / 2f, Radius = Middle - 8;
        // A third of each channel keeps the hue: 63, 94, 44 becomes 21, 31, 14.
        var dark = new SKColor((byte)(ground.Red / 3), (byte)(ground.Green / 3), (byte)(ground.Blue / 3));
        using var disc = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(new(Middle, Middle * 0.7f), Radius * 1.3f, [ground, dark], SKShaderTileMode.Clamp),
        };
        using var rim = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 7, Color = new(0xFFC9A45C) };
        // The sides measure 368, twice the radius, so this rounded rectangle is a circle.
        using var round = new SKRoundRect(new(8, 8, EmblemSize - 8, EmblemSize - 8), Radius);
        canvas.DrawRoundRect(round, disc);
        canvas.Save();
        canvas.ClipRoundRect(round, antialias: true);
        canvas.DrawBitmap(foe, new SKPoint(), SKSamplingOptions.Default);
        canvas.Restore();
        // Comes after Restore, because the clip would cut off the outer half of the rim. Drawn
        // last, it also covers the monster's cut edge.
        canvas.DrawRoundRect(round, rim);
        canvas.Flush();
        PictureFiles.WritePlain(picture, path);
    }
}
