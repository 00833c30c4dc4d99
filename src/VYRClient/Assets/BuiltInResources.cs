using Engine;

namespace VYRClient;

/// <summary>What ships with the program, for all that is shown before the first bundle is there.</summary>
public static class BuiltInResources
{
    /// <summary>Makes the resources known: the look, the templates, the first texts.</summary>
    public static void Use()
    {
        var folder = Path.Combine(ProgramFolder.Data, "resources");
        Engine.Assets.AddSource(new FolderAssets(folder));
        UISkin.Theme = Theme.Load(Path.Combine(folder, "theme.xml"));
        UISkin.AddFolder(Path.Combine(folder, "atlas"), isNeededSoon: true);
        FragmentElement.AddFolder(Path.Combine(folder, "ui", "fragments"));
        LoadingManager.LoadFirstTexts();
    }

    /// <summary>Says where the version file lies, which leads the game to all else.</summary>
    public static void UseVersionFile(string folderAddress) => Engine.Assets.AddSource(new InMemoryAssets().Add("AssetBundleServerURL", folderAddress));
}
