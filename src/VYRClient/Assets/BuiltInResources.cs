using Engine;

namespace VYRClient;

/// <summary>Registers the resources that the game needs before the first bundles are open.</summary>
public static class BuiltInResources
{
    public static void Use()
    {
        var folder = Path.Combine(ProgramFolder.Data, "resources");
        Engine.Assets.AddSource(new FolderAssets(folder));
        UISkin.Theme = Theme.Load(Path.Combine(folder, "theme.xml"));
        UISkin.AddFolder(Path.Combine(folder, "atlas"), isNeededSoon: true);
        FragmentElement.AddFolder(Path.Combine(folder, "ui", "fragments"));
        LoadingManager.LoadFirstTexts();
    }

    /// <summary>Sets the address of the folder that holds the version file.</summary>
    public static void UseVersionFile(string folderAddress) => Engine.Assets.AddSource(new InMemoryAssets().Add("AssetBundleServerURL", folderAddress));
}
