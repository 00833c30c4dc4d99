using Builder.Art;
using Builder.Art.Scenery;
using SkiaSharp;

namespace Builder.Models;

/// <summary>Draws pictures of models, such as monster faces, costume icons and portraits.</summary>
public sealed class ModelPictures(string root)
{
    public const int IconSize = 192;

    /// <summary>Monsters whose faces are drawn. Turn, Aim and Room are options of <see cref="ContactSheet"/>.</summary>
    static readonly (string Name, string Figure, float Turn, float Aim, float Room)[] Faces =
    [
        ("mon_wolf", "monster_wolf:idle@0", 3, 86, 44),
        ("mon_boar", "monster_boar:idle@0", 10, 50, 62),
        ("mon_slime", "monster_slime:idle@0", 12, 40, 78),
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

    /// <summary>Pets whose faces are drawn. Aim, Room and Ahead are options of <see cref="ContactSheet"/>.</summary>
    static readonly (string[] Names, float Aim, float Room, float Ahead)[] Pets =
    [
        (["pet_fox", "pet_wolf", "pet_shadow", "pet_snowfox"], 73, 38, 82),
        (["pet_cat", "pet_panther"], 71, 42, 82),
        (["pet_rabbit"], 61, 55, 80),
        (["pet_bear"], 75, 47, 80),
        (["pet_deer", "pet_stag"], 77, 49, 80),
        (["pet_boar", "pet_ironboar"], 62, 45, 84),
        (["pet_owl", "pet_goldowl"], 66, 45, 60),
        (["pet_griffin"], 71, 32, 80),
        (["pet_dragon", "pet_frost", "pet_stardragon"], 72, 30, 79),
        (["pet_slime"], 52, 84, 50),
        (["pet_spirit"], 48, 84, 50),
    ];

    public void Run()
    {
        var folder = Path.Combine(root, "artifacts", "content", "pictures", "figures");
        var tables = Path.Combine(root, "content", "tables");
        var sources = Directory.GetFiles(Path.Combine(root, "content", "Builder", "Models"), "*.cs", SearchOption.AllDirectories)
            .Concat(new[] { "HairColor.json", "LobbyModelData.json" }.Select(file => Path.Combine(tables, "GameData", file)))
            .Concat(new[] { "Ink.cs", "Shades.cs", "PictureFiles.cs", "Scenery/SceneModel.cs" }.Select(file => Path.Combine(root, "content", "Builder", "Art", file)))
            // Redraws the pictures when a handmade model has changed.
            .Append(Path.Combine(root, "artifacts", "content", "models", "stamp"));
        Stamp.Renew(folder, root, sources, () => Write(folder, tables));
    }

    void Write(string folder, string tables)
    {
        var models = new SceneModels(Path.Combine(root, "artifacts", "content", "models"));
        Portraits.Write(folder, tables);
        FountainPictures.Write(models, Path.Combine(folder, "UI/Fountain"));
        Parallel.ForEach(Faces, face =>
        {
            using var cutOut = ContactSheet.CutOut(models, face.Figure, IconSize, face.Turn, tilt: 4, face.Aim, face.Room);
            WriteIcon(cutOut, Path.Combine(folder, "UI/mon", face.Name + ".png"));
        });
        var pets = Pets.SelectMany(kind => kind.Names, (kind, name) => (Name: name, kind.Aim, kind.Room, kind.Ahead));
        Parallel.ForEach(pets, pet =>
        {
            using var face = ContactSheet.CutOut(models, pet.Name + ":idle@0", IconSize, turn: 20, tilt: 4, pet.Aim, pet.Room, pet.Ahead);
            FadeFoot(face);
            WriteIcon(face, Path.Combine(folder, "UI/Pet", pet.Name + ".png"));
            WriteIcon(face, Path.Combine(folder, "UI/Pet", pet.Name + "_off.png"), isOwned: false);
        });
        // Costume icons show the upper body, because they sell clothes, not faces.
        var costumes = Recipes.All.Select(recipe => recipe.Name).Where(name => name.StartsWith("costume_", StringComparison.Ordinal));
        Parallel.ForEach(costumes, costume =>
        {
            using var person = ContactSheet.CutOut(models, costume, IconSize, turn: 14, tilt: 3, heightPercent: 83, sizePercent: 45, percentOf: "pc_dummy");
            FadeFoot(person);
            // Dark clothes need a glow to be visible in a dark slot.
            WriteIcon(person, Path.Combine(folder, "UI/ItemEquip", $"item_{costume}.png"), glow: 0.5f);
        });
    }

    /// <summary>Fades out the bottom of the picture, where the body would otherwise end at a hard edge.</summary>
    public static void FadeFoot(SKBitmap figure)
    {
        const int Height = IconSize / 6;
        using var canvas = new SKCanvas(figure);
        using var shader = Shades.Down(IconSize - Height, IconSize, SKColors.Black, SKColors.Transparent);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
        canvas.DrawRect(0, IconSize - Height, IconSize, Height, paint);
        canvas.Flush();
    }

    /// <param name="glow">Strength of the light behind the figure, 0 to 1.</param>
    public static void WriteIcon(SKBitmap figure, string path, bool isOwned = true, float glow = 0)
    {
        using var picture = new SKBitmap(new SKImageInfo(IconSize, IconSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        using var shadow = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 2, 3, 3, SKColors.Black) };
        var warm = new SKColor(255, 226, 178);
        using var light = new SKPaint { Shader = Shades.Round(IconSize * 0.5f, IconSize * 0.42f, IconSize * 0.5f, warm.Fade(glow), warm.Fade(0)) };
        canvas.DrawRect(0, 0, IconSize, IconSize, light);
        if (isOwned)
            Draw();
        else
            canvas.Gray(Draw);
        canvas.Flush();
        PictureFiles.WritePlain(picture, path);

        void Draw() => canvas.DrawBitmap(figure, new SKPoint(), SKSamplingOptions.Default, shadow);
    }
}
