namespace Engine;

/// <summary>The look that widgets and templates refer to by name: the theme and the sprites of all atlases.</summary>
public static class UISkin
{
    sealed record Source(AtlasSprite Info, SpriteAtlas Atlas, Func<AtlasPage, Texture?> Load);

    static readonly Dictionary<string, Source> Sources = [];
    static readonly Dictionary<string, SkinSprite?> Sprites = [];
    static readonly Dictionary<AtlasPage, Texture?> Pages = [];
    static readonly Dictionary<string, Font> Fonts = [];
    static Theme? _theme;

    public static Theme? Theme
    {
        get => _theme;
        set
        {
            _theme = value;
            Fonts.Clear();
        }
    }

    /// <summary>Adds the sprites of an atlas; a page is loaded when one of its sprites is first shown.</summary>
    public static void Add(SpriteAtlas atlas, Func<AtlasPage, Texture?> load)
    {
        foreach (var (name, sprite) in atlas.Sprites)
            Sources[name] = new Source(sprite, atlas, load);
        Sprites.Clear();
    }

    /// <summary>Adds every atlas of a folder that the content builder wrote.</summary>
    /// <param name="isNeededSoon">starts decoding all pages at once, in parallel</param>
    public static void AddFolder(string folder, bool isNeededSoon = false)
    {
        foreach (var file in Directory.EnumerateFiles(folder, "*.atlas"))
        {
            var atlas = SpriteAtlas.Parse(File.ReadAllText(file), file);
            var ahead = isNeededSoon ? atlas.Pages.ToDictionary(page => page, page => Task.Run(() => Load(page))) : null;
            Add(atlas, page => ahead is null ? Load(page) : ahead[page].GetAwaiter().GetResult());
        }

        Texture Load(AtlasPage page) => PngReader.Read(page.File, File.ReadAllBytes(Path.Combine(folder, page.File))).AsPremultiplied();
    }

    public static SkinSprite? Sprite(string name)
    {
        if (Sprites.TryGetValue(name, out var known))
            return known;
        if (Sources.TryGetValue(name, out var source))
        {
            var page = source.Atlas.Pages[source.Info.Page];
            if (!Pages.TryGetValue(page, out var texture))
            {
                texture = source.Load(page);
                Pages[page] = texture;
            }
            if (texture != null)
                known = new SkinSprite(source.Info, texture);
        }
        else if (Sources.Count > 0)
            Log.ErrorOnce($"There is no sprite {name}");
        if (known is not null)
            Sprites[name] = known;
        return known;
    }

    public static bool HasSprite(string name) => Sources.ContainsKey(name);

    /// <summary>Sorted names of all sprites that begin with <paramref name="prefix"/>: the frames of an animation.</summary>
    public static List<string> SpritesFrom(string prefix)
    {
        var names = new List<string>();
        foreach (var name in Sources.Keys)
        {
            if (name.StartsWith(prefix, StringComparison.Ordinal))
                names.Add(name);
        }
        names.Sort(StringComparer.Ordinal);
        return names;
    }

    /// <summary>Returns a font by its name in the theme.</summary>
    public static Font Font(string name)
    {
        if (Fonts.TryGetValue(name, out var font))
            return font;
        if (_theme is null)
            font = Engine.Font.Get("Nanum Barun Gothic", name == "bold" ? 700 : 400);
        else
        {
            var entry = _theme.Font(name);
            font = new Font(entry.Family, entry.Weight, entry.Spacing, entry.Fallback);
        }
        Fonts[name] = font;
        return font;
    }

    /// <summary>A colour by its name in the theme, or written as RRGGBB or RRGGBBAA.</summary>
    public static bool TryColor(string text, out Color color) =>
        (_theme is not null && _theme.Colors.TryGetValue(text, out color)) || Color.TryParse(text, out color);
}
