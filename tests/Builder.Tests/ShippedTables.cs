/*
 * Fills the global DataManager from the table sources and the built binary files, and puts the
 * previous asset loader back on Dispose.
 */
using Builder.Tables;
using VYRShareLib;

namespace Builder.Tests;

/// <summary>Loads the table files of the builder as the client does.</summary>
sealed class ShippedTables : IDisposable
{
    /// <summary>
    /// Saved before the constructor body replaces the delegate.
    /// </summary>
    readonly BinaryDeserializer.BinaryAssetSyncLoadDel? source = BinaryDeserializer.AssetLoadDel;

    public ShippedTables()
    {
        string root = Repository.FindRoot(), output = Path.Combine(root, "artifacts", "content");
        DataManager.Reinstall();
        // A file that has not been built gives null instead of an exception.
        BinaryDeserializer.AssetLoadDel = (path, _) => File.Exists(Path.Combine(output, path)) ? File.ReadAllBytes(Path.Combine(output, path)) : null;
        DataManager.Instance.ClientBinaryReadSync_All(new SourceFiles(Path.Combine(root, "content", "tables")), new BinaryDeserializer());
    }

    public void Dispose()
    {
        DataManager.Uninstall();
        DataManager.Loader = new DataLoader();
        BinaryDeserializer.AssetLoadDel = source;
    }
}
