using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using Engine;

namespace Builder.Bundles;

/// <summary>Packs the content into bundles for the patch server. Keeps unchanged bundles and deletes obsolete ones.</summary>
sealed partial class BundleStep(string root, string output)
{
    /// <summary>Name of the folder with the bundles that all platforms share.</summary>
    public const string Platform = "Any";

    /// <summary>Keeps the bundle "effects" apart from the folder of the same name. The patch server adds it to requested paths.</summary>
    const string Extension = ".bundle";

    const int Revision = 1;

    sealed record Packed(string Name, string Hash, int Size);

    readonly string _folder = Path.Combine(output, "bundles", $"{Revision}", Platform);

    public void Run()
    {
        // Comes first, because the joined table is packed too.
        JoinTexts();
        var files = new AssetFolders(root).Files().ToList();
        var bundles = files.GroupBy(file => file.Bundle).OrderBy(bundle => bundle.Key, StringComparer.Ordinal).ToList();
        Directory.CreateDirectory(_folder);
        CheckNames(bundles);
        CheckContents(files);
        var known = ReadKnown();
        var packed = bundles.AsParallel().AsOrdered().Select(bundle => Pack(bundle.Key, [.. bundle], known.GetValueOrDefault(bundle.Key))).ToList();
        WriteManifest(packed, files);
        DropOthers(packed);
        new PatchFiles(root, output).Write(Revision);
    }

    /// <summary>Writes the texts of all files of content/texts into one table.</summary>
    void JoinTexts()
    {
        var texts = Path.Combine(root, "content", "texts");
        if (!Directory.Exists(texts))
            return;
        var joined = TextTable.Join(Directory.GetFiles(texts, "*.csv").Order(StringComparer.Ordinal));
        Change.WriteIfChanged(Path.Combine(root, "artifacts", "content", "data", "localization", "Texts.csv"), joined);
    }

    void CheckContents(List<AssetFile> files)
    {
        var handmade = Path.Combine(root, "content") + Path.DirectorySeparatorChar;
        foreach (var file in files.Where(file => file.Source.StartsWith(handmade, StringComparison.Ordinal)))
            HandmadeFile.Check(root, file.Source);
        var atlases = files.Where(file => Path.GetExtension(file.Name) == ".atlas");
        var sprites = atlases.SelectMany(file => SpriteAtlas.Parse(File.ReadAllText(file.Source), file.Name).Sprites.Keys).ToHashSet();
        TablePathCheck.Run(Path.Combine(root, "content"), files, sprites);
        TemplateCheck.Run(root, sprites);
    }

    /// <summary>Throws if two files of a bundle have the same name, ignoring case.</summary>
    void CheckNames(IEnumerable<IGrouping<string, AssetFile>> bundles)
    {
        foreach (var twice in bundles.SelectMany(bundle => bundle.GroupBy(file => file.Name, StringComparer.OrdinalIgnoreCase)).Where(same => same.Count() > 1))
            throw new BundleSourceException($"Two files would be one asset: {string.Join(", ", twice.Select(file => Path.GetRelativePath(root, file.Source)))}");
    }

    string PathOf(string bundle) => Path.Combine(_folder, bundle + Extension);

    /// <summary>Returns the bundles of the last run by name.</summary>
    Dictionary<string, Packed> ReadKnown()
    {
        var list = Path.Combine(_folder, "patchlist.json");
        if (!File.Exists(list))
            return [];
        using var json = JsonDocument.Parse(File.ReadAllBytes(list));
        return json.RootElement.GetProperty("AllBundleInfo").EnumerateArray()
            .Select(bundle => bundle.Deserialize<Packed>()!).ToDictionary(bundle => bundle.Name);
    }

    /// <summary>Writes a bundle, unless the file of the last run has the same contents.</summary>
    Packed Pack(string name, AssetFile[] files, Packed? known)
    {
        var contents = files.Select(file => (file.Name, Bytes: File.ReadAllBytes(file.Source))).ToList();
        var path = PathOf(name);
        var hash = BundleFormat.HashOf(contents);
        if (known is not null && known.Hash == hash && File.Exists(path) && new FileInfo(path).Length == known.Size)
            return known;

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using (var stream = File.Create(path + ".new")) BundleFormat.Write(stream, contents);
        // On Windows, File.Move cannot overwrite a bundle that a game has open through a hard link.
        if (File.Exists(path))
            File.Replace(path + ".new", path, destinationBackupFileName: null);
        else
            File.Move(path + ".new", path);
        return new Packed(name, hash, checked((int)new FileInfo(path).Length));
    }

    /// <summary>Writes the bundles' names, hashes and dependencies for the game, and their sizes for the download.</summary>
    void WriteManifest(List<Packed> packed, List<AssetFile> files)
    {
        var bundleOf = files.DistinctBy(file => file.AssetPath, StringComparer.OrdinalIgnoreCase)
            .ToDictionary(file => file.AssetPath, file => file.Bundle, StringComparer.OrdinalIgnoreCase);
        var needs = files.Where(file => Path.GetExtension(file.Name) == ".xml").GroupBy(file => file.Bundle)
            .ToDictionary(bundle => bundle.Key, bundle => bundle.SelectMany(file => NeedsOf(file, bundleOf)).Distinct().Order(StringComparer.Ordinal).ToArray());
        var manifest = new BundleManifest(packed.Select(bundle => new BundleManifest.Bundle(bundle.Name, bundle.Hash, needs.GetValueOrDefault(bundle.Name, []))));
        using var memory = new MemoryStream();
        BundleFormat.Write(memory, [(BundleManifest.AssetName + ".json", Encoding.UTF8.GetBytes(manifest.ToText()))]);
        Change.WriteIfChanged(PathOf(Platform), memory.ToArray()); // the game looks for the manifest in a bundle with the platform's name

        var lines = string.Join(",\n", packed.Select(bundle => " " + JsonSerializer.Serialize(bundle)));
        Change.WriteIfChanged(Path.Combine(_folder, "patchlist.json"), Encoding.UTF8.GetBytes($"{{\"Revision\":{Revision},\"AllBundleInfo\":[\n{lines}]}}\n"));
    }

    /// <summary>Returns the other bundles whose assets a template uses.</summary>
    static IEnumerable<string> NeedsOf(AssetFile template, Dictionary<string, string> bundleOf) =>
        Quoted().Matches(File.ReadAllText(template.Source))
            .Select(match => bundleOf.GetValueOrDefault(match.Groups[1].Value))
            .OfType<string>().Where(bundle => bundle != template.Bundle);

    /// <summary>Deletes the files of bundles that no longer exist.</summary>
    void DropOthers(List<Packed> packed)
    {
        var kept = packed.Select(bundle => PathOf(bundle.Name)).Append(PathOf(Platform)).Append(Path.Combine(_folder, "patchlist.json"))
            .Select(Path.GetFullPath).ToHashSet();
        foreach (var file in Directory.GetFiles(_folder, "*", SearchOption.AllDirectories))
        {
            if (!kept.Contains(Path.GetFullPath(file)))
                File.Delete(file);
        }
    }

    [GeneratedRegex("\"([^\"<>]+/[^\"<>]+)\"")]
    private static partial Regex Quoted();
}
