using System.Security.Cryptography;
using System.Text;
using Builder.Art.Kit;
using Engine;

namespace Builder.Art;

/// <summary>Draws every picture of the interface into artifacts/content/pictures, unless what it draws from is unchanged.</summary>
sealed class PictureStep(string root)
{
    readonly string _output = Path.Combine(root, "artifacts", "content", "pictures");

    string ThemeFile => Path.Combine(root, "content", "theme.xml");
    string ListFile => Path.Combine(root, "content", "sprites.txt");

    public void Run()
    {
        string stamp = Path.Combine(_output, "stamp"), hash = HashInputs();
        if (File.Exists(stamp) && File.ReadAllText(stamp) == hash) return;
        if (Directory.Exists(_output)) Directory.Delete(_output, recursive: true);
        DrawAtlases(_output);
        File.WriteAllText(stamp, hash);
    }

    /// <summary>One picture with every sprite on it.</summary>
    public void WriteSheet(string path)
    {
        Run();
        string folder = Path.Combine(_output, "atlas");
        var atlases = Directory.GetFiles(folder, "*.atlas").Order(StringComparer.Ordinal)
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), file => SpriteAtlas.Parse(File.ReadAllText(file), file));
        ArtSheet.Write(_output, atlases, Theme.Load(ThemeFile), path);
    }

    /// <summary>All atlases by name, as written to the folder.</summary>
    public Dictionary<string, SpriteAtlas> DrawAtlases(string output)
    {
        var theme = Theme.Load(ThemeFile);
        var colors = new Palette(theme);
        string folder = Path.Combine(output, "atlas");
        Directory.CreateDirectory(folder);

        var drawer = new AtlasDrawer(theme);
        var kit = Kit(colors);
        CheckFrames(theme, kit);

        var recipes = new Recipes(colors);
        var entries = SpriteList.Read(ListFile).ToLookup(entry => entry.Atlas);
        var atlases = new Dictionary<string, SpriteAtlas>();
        foreach (string atlas in entries.Select(group => group.Key).Prepend("kit").Distinct())
        {
            var pictures = entries[atlas].Where(entry => entry.Recipe != Recipes.Same).Select(recipes.Make);
            var aliases = entries[atlas].Where(entry => entry.Recipe == Recipes.Same).Select(entry => (entry.Name, entry.Word(0)));
            atlases.Add(atlas, drawer.Write(folder, atlas, [.. atlas == "kit" ? kit : [], .. pictures], aliases));
        }
        return atlases;
    }

    public static List<Picture> Kit(Palette colors) =>
        [.. new Frames(colors).All(), .. new Buttons(colors).All(), .. new Controls(colors).All(), .. new Slots(colors).All(), .. new Hud(colors).All()];

    static void CheckFrames(Theme theme, List<Picture> kit)
    {
        var drawn = kit.Select(picture => picture.Name).ToHashSet();
        var missing = theme.Frames.Keys.Concat(theme.Buttons.Values.SelectMany(b => new[] { b.Sprite, b.Pressed, b.Disabled })).Where(name => !drawn.Contains(name)).ToList();
        if (missing.Count > 0) throw new InvalidOperationException($"the theme names sprites that nobody draws: {string.Join(", ", missing)}");
    }

    string HashInputs()
    {
        var files = Directory.EnumerateFiles(Path.Combine(root, "content", "Builder", "Art"), "*.cs", SearchOption.AllDirectories)
            .Append(ThemeFile).Append(ListFile).Append(Path.Combine(root, "src", "Engine", "UI", "SpriteAtlas.cs"))
            .Order(StringComparer.Ordinal);
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string file in files)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(root, file)));
            hash.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
