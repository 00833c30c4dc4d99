using Builder.Art.Kit;
using Builder.Art.Scenery;
using Builder.Bundles;
using Engine;
using SkiaSharp;

namespace Builder.Art;

/// <summary>Draws the UI's pictures that show no 3D models: sprites, icons and large views.</summary>
sealed class PictureStep(string root)
{
    readonly string _code = Path.Combine(root, "content", "Builder", "Art");
    readonly string _output = Path.Combine(root, "artifacts", "content", "pictures");

    string ThemeFile => Path.Combine(root, "content", "theme.xml");
    string ListFolder => Path.Combine(root, "content", "sprites");
    string AtlasFolder => Path.Combine(_output, "atlas");
    string IconFolder => Path.Combine(_output, "icons");

    public void Run()
    {
        RenewAtlases();
        var views = Path.Combine(_output, "views");
        // Changes to these code files also redraw the large pictures.
        string[] shared = ["Ink.cs", "Shades.cs", "Shapes.cs", "PictureFiles.cs"];
        var code = Sources(inScenery: true).Concat(shared.Select(file => Path.Combine(_code, file)));
        Stamp.Renew(views, root, code, () => LargePictures.WriteAll(views));
    }

    /// <summary>Redraws changed atlases and icons, and deletes unused icon folders. Returns all atlases by name.</summary>
    public Dictionary<string, SpriteAtlas> RenewAtlases()
    {
        var handmade = HandmadeFile.PicturesIn(ListFolder);
        var theme = Theme.Load(ThemeFile);
        var entries = SpriteList.Read(ListFolder);
        string[] code = [.. Sources(inScenery: false), ThemeFile, Path.Combine(root, "src", "Engine", "UI", "SpriteAtlas.cs")];

        var inAtlases = entries.Where(entry => !SpriteList.IsFolder(entry.Group)).ToList();
        Stamp.Renew(AtlasFolder, root, code.Concat(handmade), () => DrawAtlases(theme, entries, handmade), alsoDependsOn: LinesOf(inAtlases, originalsIn: entries));

        var folders = entries.Except(inAtlases).ToLookup(entry => Path.Combine(IconFolder, entry.Group));
        foreach (var group in folders)
            Stamp.Renew(group.Key, root, code, () => new AtlasDrawer(theme).WriteEach(group.Key, group.Select(Maker(theme, entries))),
                alsoDependsOn: LinesOf(group, originalsIn: entries));
        DeleteOldFolders([.. folders.Select(group => Path.GetFullPath(group.Key))]);

        var atlases = Directory.GetFiles(AtlasFolder, "*.atlas").Order(StringComparer.Ordinal)
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), file => SpriteAtlas.Parse(File.ReadAllText(file), file));
        // Finds a handmade picture that replaces no sprite.
        var unknown = Array.Find(handmade, file => !atlases.Values.Any(atlas => atlas.Sprites.ContainsKey(Path.GetFileNameWithoutExtension(file))));
        if (unknown is not null)
            throw new BundleSourceException($"content/sprites/{Path.GetFileName(unknown)}: no atlas has a sprite of this name");
        return atlases;
    }

    /// <summary>Deletes the icon folders that the sprite list no longer names.</summary>
    void DeleteOldFolders(HashSet<string> used)
    {
        foreach (var stamp in Directory.GetFiles(IconFolder, "stamp", SearchOption.AllDirectories))
        {
            var folder = Path.GetDirectoryName(Path.GetFullPath(stamp))!;
            if (!used.Contains(folder))
                Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Returns the code files inside or outside the folder "Scenery".</summary>
    IEnumerable<string> Sources(bool inScenery)
    {
        var scenery = Path.Combine(_code, "Scenery") + Path.DirectorySeparatorChar;
        return Directory.GetFiles(_code, "*.cs", SearchOption.AllDirectories).Where(file => file.StartsWith(scenery) == inScenery);
    }

    /// <summary>Renews the atlases and icons, then writes one picture that shows them all.</summary>
    public void WriteSheet(string path) => ArtSheet.Write(AtlasFolder, IconFolder, RenewAtlases(), Theme.Load(ThemeFile), path);

    void DrawAtlases(Theme theme, List<SpriteEntry> entries, string[] handmade)
    {
        Array.ForEach(handmade, file => HandmadeFile.Check(root, file));
        var replacements = handmade.ToDictionary(file => Path.GetFileNameWithoutExtension(file), SKBitmap.Decode);
        var drawer = new AtlasDrawer(theme, replacements);
        var kit = Kit(new Palette(theme));
        CheckFrames(theme, kit);
        drawer.Write(AtlasFolder, "logos", [.. new Logos().All()], aliases: []);

        var make = Maker(theme, entries);
        foreach (var group in entries.Where(entry => !SpriteList.IsFolder(entry.Group)).GroupBy(entry => entry.Group))
        {
            // An alias can only share an image in its own atlas.
            var drawn = group.Where(entry => entry.Recipe != Recipes.Same).Select(entry => entry.Name).ToHashSet();
            var isKit = group.Key == "kit";
            if (isKit)
                drawn.UnionWith(kit.Select(picture => picture.Name));
            // Whether an entry can share its original's image. Options may change the image.
            bool IsAlias(SpriteEntry entry)
            {
                var isSame = entry.Recipe == Recipes.Same && entry.Options.Count == 0;
                return isSame && drawn.Contains(OriginalOf(entry)) && !replacements.ContainsKey(entry.Name);
            }
            List<Picture> pictures = [.. isKit ? kit : [], .. group.Where(entry => !IsAlias(entry)).Select(make)];
            drawer.Write(AtlasFolder, group.Key, pictures, group.Where(IsAlias).Select(entry => (entry.Name, OriginalOf(entry))));
        }
    }

    /// <summary>Returns the name of the sprite that an alias shows.</summary>
    static string OriginalOf(SpriteEntry alias) => alias.Word(0);

    /// <summary>Returns the entries as lines, with the originals of aliases.</summary>
    static string LinesOf(IEnumerable<SpriteEntry> entries, List<SpriteEntry> originalsIn) => string.Join('\n', entries
        .SelectMany(entry => entry.Recipe == Recipes.Same ? originalsIn.Where(other => other.Name == OriginalOf(entry)).Prepend(entry) : [entry])
        .Select(entry => $"{entry.Group} {entry.Name} {entry.Recipe} {string.Join(' ', entry.Words)} {string.Join(' ', entry.Options)}"));

    /// <summary>Returns a method that creates an entry's picture. Aliases get their original's picture.</summary>
    static Func<SpriteEntry, Picture> Maker(Theme theme, List<SpriteEntry> entries)
    {
        var colors = new Palette(theme);
        var recipes = new Recipes(colors);
        var kit = Kit(colors);
        return Make;

        Picture Make(SpriteEntry entry)
        {
            if (entry.Recipe != Recipes.Same)
                return Recipes.Finish(entry, recipes.Make(entry));
            var name = OriginalOf(entry);
            var picture = kit.Find(other => other.Name == name);
            if (picture is null)
            {
                var original = entries.Find(other => other.Name == name && other.Recipe != Recipes.Same) ?? throw entry.Mistake($"nothing draws \"{name}\"");
                picture = recipes.Make(original);
            }
            return Recipes.Finish(entry, picture);
        }
    }

    /// <summary>Returns the UI's basic sprites, which need no line in the sprite list.</summary>
    public static List<Picture> Kit(Palette colors) =>
        [.. new Frames(colors).All(), .. new Buttons(colors).All(), .. new Controls(colors).All(), .. new Slots(colors).All(), .. new Hud(colors).All()];

    /// <summary>Throws if the theme names a sprite that is not in the kit.</summary>
    static void CheckFrames(Theme theme, List<Picture> kit)
    {
        var drawn = kit.Select(picture => picture.Name).ToHashSet();
        var named = theme.Frames.Keys.Concat(theme.Buttons.Values.SelectMany(button => new[] { button.Sprite, button.Pressed, button.Disabled }));
        var missing = named.Where(name => !drawn.Contains(name)).ToList();
        if (missing.Count > 0)
            throw new InvalidOperationException($"the theme names sprites that no recipe draws: {string.Join(", ", missing)}");
    }
}
