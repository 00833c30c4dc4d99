using Builder.Art;
using SkiaSharp;

namespace Builder.Models;

/// <summary>Foes as boards, raids and keepers show them: the figure itself before the place where it waits.</summary>
public sealed class FoePictures(string root)
{
    private const int Width = 640, Height = 360, Size = 600;

    private static readonly (string Name, string Figure, float Turn, string Place)[] All =
    [
        ("UI/Boss/boss_grizzek", "monster_goblin:attack1@0.2", 20, "UI/Dungeon/dungeon_forest"),
        ("UI/Boss/boss_golem", "monster_golem:idle@0", 20, "UI/Dungeon/dungeon_pass"),
        ("UI/Boss/boss_alderic", "monster_skeleton:idle@0", 20, "UI/Dungeon/dungeon_crypt"),
        ("UI/Dungeon/portal_5", "boss_dragon:idle@0", 35, "UI/Dungeon/dungeon_mines"),
        ("UI/Dungeon/portal_10", "monster_orc:idle@0", 20, "UI/Dungeon/dungeon_halls"),
        ("UI/Dungeon/portal_16", "monster_boar:idle@0", 40, "UI/LobbyImg/login_background"),
        ("UI/Colosseum/colosseum_trial", "monster_orc:attack1@0.2", 30, "UI/Colosseum/colosseum_castle"),
    ];

    private string Pictures => Path.Combine(root, "artifacts", "content", "pictures");

    public void Run()
    {
        string code = Path.Combine(root, "content", "Builder"), folder = Path.Combine(Pictures, "foes");
        var sources = Directory.GetFiles(Path.Combine(code, "Models"), "*.cs", SearchOption.AllDirectories)
            .Concat(Directory.GetFiles(Path.Combine(code, "Art", "Scenery"), "*.cs"));
        Stamp.Renew(folder, root, sources, () => Parallel.ForEach(All, foe => Write(foe.Figure, foe.Turn, foe.Place, Path.Combine(folder, foe.Name + ".png"))));
    }

    private void Write(string figure, float turn, string place, string path)
    {
        using var picture = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(picture);
        using var land = SKBitmap.Decode(Path.Combine(Pictures, "views", place + ".png"));
        using var foe = ContactSheet.CutOut(figure, Size, turn, tilt: 4);
        using var far = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(3, 3), ColorFilter = SKColorFilter.CreateBlendMode(new(160, 160, 172), SKBlendMode.Modulate) };
        canvas.DrawBitmap(land, new SKRect(-10, -10, Width + 10, Height + 10), SKSamplingOptions.Default, far);
        var top = Enumerable.Range(0, Size).First(y => Enumerable.Range(0, Size).Any(x => foe.GetPixel(x, y).Alpha > 0));
        var corner = new SKPoint((Width - Size) / 2f, Height * 0.17f - top);
        using var shadow = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadowOnly(0, 4, 14, 14, SKColors.Black) };
        canvas.DrawBitmap(foe, corner, SKSamplingOptions.Default, shadow);
        canvas.DrawBitmap(foe, corner, SKSamplingOptions.Default);
        canvas.Flush();
        PictureFiles.WritePlain(picture, path);
    }
}
