using Builder.Art;
using SkiaSharp;

namespace Builder.Models;

/// <summary>Pictures of what the game shows as a figure too: foes for boards, raids and banners, costumes for shops and bags.</summary>
public sealed class ModelPictures(string root)
{
    private const int Width = 640, Height = 360, Size = 600, IconSize = 192, EmblemSize = 384;

    /// <summary>The figure itself before the place where it waits.</summary>
    private static readonly (string Name, string Figure, float Turn, string Place)[] Scenes =
    [
        ("UI/Boss/boss_grizzek", "boss_grizzek:idle@0", 20, "UI/Dungeon/dungeon_forest"),
        ("UI/Boss/boss_golem", "boss_golem:idle@0", 20, "UI/Dungeon/dungeon_pass"),
        ("UI/Boss/boss_alderic", "boss_alderic:idle@0", 14, "UI/Dungeon/dungeon_crypt"),
        ("UI/Dungeon/portal_5", "boss_dragon:idle@0", 35, "UI/Dungeon/dungeon_mines"),
        ("UI/Dungeon/portal_10", "monster_orc:idle@0", 20, "UI/Dungeon/dungeon_halls"),
        ("UI/Dungeon/portal_16", "monster_boar:idle@0", 40, "UI/LobbyImg/login_background"),
        ("UI/Colosseum/colosseum_trial", "monster_orc:battle@0", -16, "UI/Colosseum/colosseum_castle"),
    ];

    /// <summary>Faces on the banners of bosses; aim and room in percent of the figure.</summary>
    private static readonly (string Name, string Figure, float Turn, float Aim, float Room, SKColor Ground)[] Emblems =
    [
        ("boss_grizzek", "boss_grizzek:idle@0", 22, 84, 52, new(0xFF3F5E2C)),
        ("boss_golem", "boss_golem:idle@0", 22, 82, 58, new(0xFF46525E)),
        ("boss_alderic", "boss_alderic:idle@0", 18, 86, 42, new(0xFF4E3A70)),
        ("boss_varkhan", "boss_dragon:idle@0", 8, 82, 40, new(0xFF7A2C1E)),
        ("boss_ravager", "boss_ravager:idle@0", 18, 84, 50, new(0xFF6A4A22)),
    ];

    /// <summary>Faces in lists.</summary>
    private static readonly (string Name, string Figure, float Turn, float Aim, float Room)[] Faces =
    [
        ("mon_wolf", "monster_wolf:idle@0", 3, 86, 44),
        ("mon_boar", "monster_boar:idle@0", 10, 50, 62),
        ("mon_slime", "monster_slime:idle@0", 12, 46, 92),
        ("mon_slime_honey", "monster_slime_honey:idle@0", 12, 46, 92),
        ("mon_slime_mire", "monster_slime_mire:idle@0", 12, 46, 92),
        ("mon_slime_grave", "monster_slime_grave:idle@0", 12, 46, 92),
        ("mon_bat", "monster_bat:idle@0", 12, 66, 74),
        ("mon_spider", "monster_spider:idle@0", 14, 50, 92),
        ("mon_goblin", "monster_goblin:idle@0", 22, 76, 52),
        ("mon_goblin_brawler", "monster_goblin_brawler:idle@0", 22, 76, 52),
        ("mon_grizzek", "boss_grizzek:idle@0", 22, 84, 52),
        ("mon_alderic", "boss_alderic:idle@0", 18, 86, 42),
        ("mon_orc", "monster_orc:idle@0", 10, 78, 46),
        ("mon_orc_captain", "monster_orc_captain:idle@0", 22, 80, 46),
        ("mon_golem", "monster_golem:idle@0", 22, 84, 54),
        ("mon_great_golem", "boss_golem:idle@0", 22, 84, 60),
        ("mon_skull", "monster_skeleton:idle@0", 16, 82, 36),
        ("mon_dragon", "boss_dragon:idle@0", 8, 84, 38),
    ];

    private static readonly (string Name, string Figure)[] Costumes =
        [.. Recipes.All.Where(recipe => recipe.Name.StartsWith("costume_", StringComparison.Ordinal)).Select(recipe => ("item_" + recipe.Name, recipe.Name))];

    private string Pictures => Path.Combine(root, "artifacts", "content", "pictures");

    public void Run()
    {
        string code = Path.Combine(root, "content", "Builder"), folder = Path.Combine(Pictures, "figures");
        var sources = Directory.GetFiles(Path.Combine(code, "Models"), "*.cs", SearchOption.AllDirectories)
            .Concat(Directory.GetFiles(Path.Combine(code, "Art", "Scenery"), "*.cs"));
        Stamp.Renew(folder, root, sources, () => Write(folder));
    }

    private void Write(string folder)
    {
        // Icons are small: a coarser grid does for them.
        var large = ContactSheet.Build(1, [.. Scenes.Select(scene => scene.Figure), .. Emblems.Select(emblem => emblem.Figure)]);
        var small = ContactSheet.Build(1.5f, [.. Faces.Select(face => face.Figure), .. Costumes.Select(costume => costume.Figure)]);
        Parallel.ForEach(Scenes, scene => WriteScene(ContactSheet.CutOut(large, scene.Figure, Size, scene.Turn, tilt: 4), scene.Place, Path.Combine(folder, scene.Name + ".png")));
        Portraits.Write(folder);
        Parallel.ForEach(Emblems, emblem => WriteEmblem(ContactSheet.CutOut(large, emblem.Figure, EmblemSize, emblem.Turn, tilt: 4, emblem.Aim, emblem.Room),
            emblem.Ground, Path.Combine(folder, "UI/BossNameImg", emblem.Name + ".png")));
        Parallel.ForEach(Faces, face => WriteIcon(ContactSheet.CutOut(small, face.Figure, IconSize, face.Turn, tilt: 4, face.Aim, face.Room), Path.Combine(folder, "UI/mon", face.Name + ".png")));
        Parallel.ForEach(Costumes, costume => WriteIcon(ContactSheet.CutOut(small, costume.Figure, IconSize, turn: 18, tilt: 4, aim: 50, room: 100), Path.Combine(folder, "UI/ItemEquip", costume.Name + ".png")));
    }

    private void WriteScene(SKBitmap foe, string place, string path)
    {
        using var picture = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(picture);
        using var land = SKBitmap.Decode(Path.Combine(Pictures, "views", place + ".png"));
        using var far = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(3, 3), ColorFilter = SKColorFilter.CreateBlendMode(new(160, 160, 172), SKBlendMode.Modulate) };
        canvas.DrawBitmap(land, new SKRect(-10, -10, Width + 10, Height + 10), SKSamplingOptions.Default, far);
        var top = Enumerable.Range(0, Size).First(y => Enumerable.Range(0, Size).Any(x => foe.GetPixel(x, y).Alpha > 0));
        var corner = new SKPoint((Width - Size) / 2f, Height * 0.205f - top);
        using var shadow = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadowOnly(0, 4, 14, 14, SKColors.Black) };
        canvas.DrawBitmap(foe, corner, SKSamplingOptions.Default, shadow);
        canvas.DrawBitmap(foe, corner, SKSamplingOptions.Default);
        canvas.Flush();
        PictureFiles.WritePlain(picture, path);
    }

    private static void WriteEmblem(SKBitmap foe, SKColor ground, string path)
    {
        using var picture = new SKBitmap(new SKImageInfo(EmblemSize, EmblemSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        const float Middle = EmblemSize / 2f, Radius = Middle - 8;
        using var disc = new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new(Middle, Middle * 0.7f), Radius * 1.3f, [ground, new((byte)(ground.Red / 3), (byte)(ground.Green / 3), (byte)(ground.Blue / 3))], SKShaderTileMode.Clamp) };
        using var rim = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 7, Color = new(0xFFC9A45C) };
        using var round = new SKRoundRect(new(8, 8, EmblemSize - 8, EmblemSize - 8), Radius);
        canvas.DrawRoundRect(round, disc);
        canvas.Save();
        canvas.ClipRoundRect(round, antialias: true);
        canvas.DrawBitmap(foe, new SKPoint(), SKSamplingOptions.Default);
        canvas.Restore();
        canvas.DrawRoundRect(round, rim);
        canvas.Flush();
        PictureFiles.WritePremultiplied(picture, path);
    }

    private static void WriteIcon(SKBitmap figure, string path)
    {
        using var picture = new SKBitmap(new SKImageInfo(IconSize, IconSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        using var shadow = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 2, 3, 3, SKColors.Black) };
        canvas.DrawBitmap(figure, new SKPoint(), SKSamplingOptions.Default, shadow);
        canvas.Flush();
        PictureFiles.WritePremultiplied(picture, path);
    }
}
