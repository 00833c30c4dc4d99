namespace Engine;

/// <summary>The fonts that come with the game, and those installed on this computer, by family.</summary>
public static class SystemFonts
{
    static readonly string[] Folders = OperatingSystem.IsWindows()
        ? [Environment.GetFolderPath(Environment.SpecialFolder.Fonts), Under(Environment.SpecialFolder.LocalApplicationData, "Microsoft/Windows/Fonts")]
        : OperatingSystem.IsMacOS()
            ? ["/System/Library/Fonts", "/Library/Fonts", Under(Environment.SpecialFolder.UserProfile, "Library/Fonts")]
            : ["/usr/share/fonts", "/usr/local/share/fonts", Under(Environment.SpecialFolder.UserProfile, ".local/share/fonts"), Under(Environment.SpecialFolder.UserProfile, ".fonts")];

    /// <summary>Families tried in this order for characters that no requested family has.</summary>
    static readonly string[] FallbackFamilies =
        ["nanumbarungothic", "nanumgothic", "notosanscjkkr", "notosanscjksc", "notosanskr", "malgungothic", "applesdgothicneo", "microsoftyahei", "dejavusans", "arial"];

    sealed record Entry(string Path, FontHeader Header)
    {
        public FontFace? Face;
    }

    static readonly Dictionary<string, List<Entry>> Families = [];
    static readonly List<Entry> Entries = [];
    static bool _searched, _hasWarned;

    /// <summary>The face of a family that is nearest to a weight, or null. Spaces and case of the family's name are ignored.</summary>
    public static FontFace? Find(string family, int weight = 400, bool italic = false)
    {
        Search();
        if (!Families.TryGetValue(Normalize(family), out var entries))
            return null;
        Entry? best = null;
        var bestDistance = int.MaxValue;
        foreach (var entry in entries)
        {
            var distance = Math.Abs(entry.Header.Weight - weight) + (entry.Header.IsItalic == italic ? 0 : 5000);
            if (distance >= bestDistance)
                continue;
            best = entry;
            bestDistance = distance;
        }
        return best is null ? null : Open(best);
    }

    /// <summary>Any installed face that has the character, or null.</summary>
    public static FontFace? FindFor(int character, int weight)
    {
        Search();
        foreach (var family in FallbackFamilies)
        {
            var face = Find(family, weight);
            if (face is not null && face.Glyph(character) != 0)
                return face;
        }
        // Open removes a face that cannot be read from the list, so loop over a copy.
        foreach (var entry in Entries.ToArray())
        {
            var face = Open(entry);
            if (face is not null && face.Glyph(character) != 0)
                return face;
        }
        WarnOfMissing(character);
        return null;
    }

    /// <summary>
    /// Warns if the character belongs to one of the game's languages, but only once: without a font, every letter of a language is missing.
    /// Other characters are no fault: no computer has a font for every sign that a player may type.
    /// </summary>
    static void WarnOfMissing(int character)
    {
        var isOfTheGame = character is (> ' ' and < 0x250) or (>= 0x3000 and <= 0x9FFF) or (>= 0xAC00 and <= 0xD7A3);
        if (_hasWarned || !isOfTheGame)
            return;
        _hasWarned = true;
        Log.Warning($"No installed font has the character U+{character:X4}: the packages fonts-nanum and fonts-noto-cjk have the letters of the game's languages");
    }

    static void Search()
    {
        if (_searched)
            return;
        _searched = true;
        // The game's own fonts come first, because the first of two equal faces is used, and texts were measured with them.
        foreach (var folder in Folders.Prepend(Path.Combine(AppContext.BaseDirectory, "data", "fonts")).Where(Directory.Exists))
        {
            var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
            foreach (var path in Directory.EnumerateFiles(folder, "*", options).Order(StringComparer.Ordinal))
            {
                if (Path.GetExtension(path).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc")
                    Read(path);
            }
        }
    }

    static void Read(string path)
    {
        try
        {
            using var file = new FontFile(path);
            foreach (var header in file.ReadHeaders())
            {
                var entry = new Entry(path, header);
                Entries.Add(entry);
                foreach (var family in header.Families)
                {
                    var name = Normalize(family);
                    if (!Families.TryGetValue(name, out var faces))
                    {
                        faces = [];
                        Families[name] = faces;
                    }
                    faces.Add(entry);
                }
            }
        }
        catch (Exception error) when (error is FormatException or IOException or UnauthorizedAccessException or ArgumentOutOfRangeException)
        {
            Log.Info($"Font {path} left out: {error.Message}");
        }
    }

    static FontFace? Open(Entry entry)
    {
        if (entry.Face is not null)
            return entry.Face;
        try
        {
            using var file = new FontFile(entry.Path);
            entry.Face = new FontFace(file, entry.Header);
            return entry.Face;
        }
        catch (Exception error) when (error is FormatException or IOException or UnauthorizedAccessException or ArgumentOutOfRangeException)
        {
            Log.Warning($"Font {entry.Path} cannot be read: {error.Message}");
            Entries.Remove(entry);
            foreach (var faces in Families.Values)
                faces.Remove(entry);
            return null;
        }
    }

    static string Normalize(string family) => family.Replace(" ", "", StringComparison.Ordinal).ToLowerInvariant();
    static string Under(Environment.SpecialFolder folder, string path) => Path.Combine(Environment.GetFolderPath(folder), path);
}
