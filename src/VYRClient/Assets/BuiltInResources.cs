using Engine;

namespace VYRClient;

/// <summary>What ships with the program, for all that is shown before the first bundle is there.</summary>
public static class BuiltInResources
{
    const string FolderName = "Resources", BuiltFolderName = "resources";

    /// <summary>Makes the resources known: the look, the templates, and the address of the folder with the version file.</summary>
    public static void Use(string versionAddress)
    {
        var folder = FindFolder();
        Engine.Assets.AddSource(new FolderAssets(folder));
        Engine.Assets.AddSource(new GivenAssets().Add("AssetBundleServerURL", versionAddress));
        UISkin.Theme = Theme.Load(Path.Combine(folder, "theme.xml"));
        UISkin.AddFolder(Path.Combine(folder, "atlas"));
        FragmentElement.AddFolder(Path.Combine(folder, "ui", "fragments"));
    }

    /// <summary>Beside the program, or where the content builder puts them.</summary>
    static string FindFolder()
    {
        var shipped = Path.Combine(AppContext.BaseDirectory, FolderName);
        if (Directory.Exists(shipped))
            return shipped;
        return ProgramFolder.FindAbove(BuiltFolderName, "theme.xml") ?? throw new DirectoryNotFoundException("The resources are missing: ./play builds them");
    }
}
