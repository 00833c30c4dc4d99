using Engine;
using VYRClient;

namespace Showcase;

/// <summary>Makes the game read its UI from the content's sources, and pictures and models from the builder's output.</summary>
public static class LooseContent
{
    /// <param name="content">the folder "content" of the repository</param>
    /// <returns>the source of the templates, already registered</returns>
    public static FolderAssets Use(string content)
    {
        var assets = new FolderAssets(content);
        var built = Path.Combine(content, "..", "artifacts", "content");
        Engine.Assets.AddSource(new FolderAssets(Path.Combine(content, "resources")));
        if (Directory.Exists(Path.Combine(built, "pictures", "icons", "DebugKit")))
            Engine.Assets.AddSource(new FolderAssets(Path.Combine(built, "pictures", "icons", "DebugKit")));
        AssetBundleManager.LooseAssets = [assets, new FolderAssets(Samples(content)), .. BuiltAssets(built)];
        UISkin.Theme = Theme.Load(Path.Combine(content, "theme.xml"));
        if (Directory.Exists(Path.Combine(built, "pictures", "atlas")))
            UISkin.AddFolder(Path.Combine(built, "pictures", "atlas"));
        FragmentElement.AddFolder(Path.Combine(content, "ui", "fragments"));
        LoadTexts(content);
        return assets;
    }

    public static void LoadTexts(string content)
    {
        // Merges all files for a single Load: each Load updates all labels, which log an error for a key that is not loaded yet.
        var files = Directory.GetFiles(Path.Combine(content, "texts"), "*.csv").Append(Path.Combine(Samples(content), "texts", "samples.csv"));
        Localization.Load(string.Join('\n', files.SelectMany((file, number) => File.ReadLines(file).Skip(number == 0 ? 0 : 1))), merge: true);
    }

    /// <summary>The templates and texts of the galleries, which the game does not ship.</summary>
    public static string Samples(string content) => Path.Combine(content, "..", "tests", "Showcase", "Content");

    /// <summary>Returns the folders of the builder's pictures and models that exist.</summary>
    static IEnumerable<FolderAssets> BuiltAssets(string built) =>
        new[] { "views", "icons", "figures", "lands", "foes" }.Select(folder => Path.Combine(built, "pictures", folder)).Prepend(built).Where(Directory.Exists).Select(folder => new FolderAssets(folder));

    /// <summary>Returns the folder "content" of the repository, or null if the program runs outside of it.</summary>
    public static string? Find() => ProgramFolder.FindAbove("content", "theme.xml");
}
