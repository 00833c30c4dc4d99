using Engine;

namespace VYRClient;

/// <summary>What ships with the program, for all that is shown before the first bundle is there.</summary>
public static class BuiltInResources
{
    const string FolderName = "Resources", BuiltFolderName = "resources";

    /// <summary>Makes the resources known: the look, the templates, the first texts.</summary>
    public static void Use()
    {
        var folder = FindFolder();
        Engine.Assets.AddSource(new FolderAssets(folder));
        UISkin.Theme = Theme.Load(Path.Combine(folder, "theme.xml"));
        UISkin.AddFolder(Path.Combine(folder, "atlas"), isNeededSoon: true);
        FragmentElement.AddFolder(Path.Combine(folder, "ui", "fragments"));
        LoadingManager.LoadFirstTexts();
    }

    /// <summary>Says where the version file lies, which leads the game to all else.</summary>
    public static void UseVersionFile(string folderAddress) => Engine.Assets.AddSource(new GivenAssets().Add("AssetBundleServerURL", folderAddress));

    /// <summary>Beside the program, or where the content builder puts them.</summary>
    static string FindFolder()
    {
        var shipped = Path.Combine(AppContext.BaseDirectory, FolderName);
        if (Directory.Exists(shipped))
            return shipped;
        return ProgramFolder.FindAbove(BuiltFolderName, "theme.xml") ?? throw new DirectoryNotFoundException("The resources are missing: building the game makes them");
    }
}
