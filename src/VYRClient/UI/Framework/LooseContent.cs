using Engine;

namespace VYRClient;

/// <summary>Has the game read its interface straight from the content's sources, and pictures and models as the builder left them.</summary>
public static class LooseContent
{
    /// <param name="content">the folder "content" of the repository</param>
    /// <returns>the source of the templates, already known to all</returns>
    public static FolderAssets Use(string content)
    {
        var assets = new FolderAssets(content);
        Engine.Assets.AddSource(new FolderAssets(Path.Combine(content, "resources")));
        AssetBundleManager.LooseAssets = assets;
        UISkin.Theme = Theme.Load(Path.Combine(content, "theme.xml"));
        UseBuilt(Path.Combine(content, "..", "artifacts", "content"));
        FragmentElement.AddAll("ui/fragments.xml", File.ReadAllText(Path.Combine(content, "ui", "fragments.xml")));
        foreach (var file in Directory.GetFiles(Path.Combine(content, "texts"), "*.csv").Order(StringComparer.Ordinal))
        {
            if (!Localization.Load(File.ReadAllText(file), true))
                Log.Error($"{file} is no table of texts");
        }
        return assets;
    }

    /// <summary>What the content builder drew and modelled, as far as it is there.</summary>
    static void UseBuilt(string built)
    {
        var pictures = Path.Combine(built, "pictures");
        if (Directory.Exists(Path.Combine(pictures, "atlas")))
            UISkin.AddFolder(Path.Combine(pictures, "atlas"));
        foreach (var folder in (string[])[Path.Combine(pictures, "icons"), Path.Combine(pictures, "views"), built])
        {
            if (Directory.Exists(folder))
                Engine.Assets.AddSource(new FolderAssets(folder));
        }
    }

    /// <summary>The sources above the program that runs, or null outside of the repository.</summary>
    public static string? Find()
    {
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            if (File.Exists(Path.Combine(folder, "content", "theme.xml")))
                return Path.Combine(folder, "content");
        }
        return null;
    }
}
