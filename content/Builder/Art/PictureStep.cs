using Builder.Art.Kit;
using Builder.Art.Scenery;
using Engine;

namespace Builder.Art;

/// <summary>
/// Draws every picture of the interface into artifacts/content/pictures: sprites into "atlas", large pictures into
/// "textures" under the path that the game asks for.
/// </summary>
sealed class PictureStep(string root)
{
    readonly string _code = Path.Combine(root, "content", "Builder", "Art");
    readonly string _output = Path.Combine(root, "artifacts", "content", "pictures");

    string ThemeFile => Path.Combine(root, "content", "theme.xml");
    string ListFile => Path.Combine(root, "content", "sprites.txt");
    string AtlasFolder => Path.Combine(_output, "atlas");

    public void Run()
    {
        RenewAtlases();
        string textures = Path.Combine(_output, "textures");
        string[] code = [.. Sources(inScenery: true), .. new[] { "Ink.cs", "Shades.cs", "Shapes.cs", "PictureFiles.cs" }.Select(file => Path.Combine(_code, file))];
        Stamp.Renew(textures, root, code, () => Parallel.ForEach(LargePictures.All, picture => picture.Write(Path.Combine(textures, picture.Name + ".jpg"))));
    }

    /// <summary>All atlases by name, drawn anew only when something about them has changed.</summary>
    public Dictionary<string, SpriteAtlas> RenewAtlases()
    {
        Stamp.Renew(AtlasFolder, root, [.. Sources(inScenery: false), ThemeFile, ListFile, Path.Combine(root, "src", "Engine", "UI", "SpriteAtlas.cs")], DrawAtlases);
        return Directory.GetFiles(AtlasFolder, "*.atlas").Order(StringComparer.Ordinal)
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), file => SpriteAtlas.Parse(File.ReadAllText(file), file));
    }

    IEnumerable<string> Sources(bool inScenery)
    {
        string scenery = Path.Combine(_code, "Scenery") + Path.DirectorySeparatorChar;
        return Directory.GetFiles(_code, "*.cs", SearchOption.AllDirectories).Where(file => file.StartsWith(scenery) == inScenery);
    }

    /// <summary>One picture with every sprite on it.</summary>
    public void WriteSheet(string path) => ArtSheet.Write(AtlasFolder, RenewAtlases(), Theme.Load(ThemeFile), path);

    void DrawAtlases()
    {
        var theme = Theme.Load(ThemeFile);
        var colors = new Palette(theme);
        var drawer = new AtlasDrawer(theme);
        var kit = Kit(colors);
        CheckFrames(theme, kit);
        drawer.Write(AtlasFolder, "logos", [.. new Logos().All()], []);

        var recipes = new Recipes(colors);
        var entries = SpriteList.Read(ListFile).ToLookup(entry => entry.Atlas);
        foreach (string atlas in entries.Select(group => group.Key).Prepend("kit").Distinct())
        {
            var pictures = entries[atlas].Where(entry => entry.Recipe != Recipes.Same).Select(recipes.Make);
            var aliases = entries[atlas].Where(entry => entry.Recipe == Recipes.Same).Select(entry => (entry.Name, entry.Word(0)));
            drawer.Write(AtlasFolder, atlas, [.. atlas == "kit" ? kit : [], .. pictures], aliases);
        }
    }

    public static List<Picture> Kit(Palette colors) =>
        [.. new Frames(colors).All(), .. new Buttons(colors).All(), .. new Controls(colors).All(), .. new Slots(colors).All(), .. new Hud(colors).All()];

    static void CheckFrames(Theme theme, List<Picture> kit)
    {
        var drawn = kit.Select(picture => picture.Name).ToHashSet();
        var missing = theme.Frames.Keys.Concat(theme.Buttons.Values.SelectMany(b => new[] { b.Sprite, b.Pressed, b.Disabled })).Where(name => !drawn.Contains(name)).ToList();
        if (missing.Count > 0) throw new InvalidOperationException($"the theme names sprites that nobody draws: {string.Join(", ", missing)}");
    }
}
