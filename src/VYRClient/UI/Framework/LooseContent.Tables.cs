using Engine;
using VYRShareLib;

namespace VYRClient;

public static partial class LooseContent
{
    /// <summary>Reads the tables as the content builder left them, without a patch server.</summary>
    /// <param name="content">the folder "content" of the repository</param>
    public static void LoadTables(string content)
    {
        var files = new TableFiles(new FolderAssets(Path.Combine(content, "..", "artifacts", "content")));
        BinaryDeserializer.AssetLoadDel = (path, _) => files.ToBytesFromFile(path);
        var data = DataManager.Instance;
        data.UseBinaryData = true;
        data.ClientBinaryReadSync_All(files, new BinaryDeserializer());
    }

    /// <summary>Tables ask for files with an extension, which assets do not have.</summary>
    sealed class TableFiles(FolderAssets assets) : IDataLoader
    {
        public string[][] ToStringFromFiles(string dataFilePath, string searchPattern) =>
            [.. assets.PathsFrom(dataFilePath.ToLowerInvariant()).Select(path => new[] { Path.GetFileName(path), ToStringFromFile(path)! })];

        public string? ToStringFromFile(string dataFilePath) => Find(dataFilePath) is var file && file != null ? file.Text : null;
        public byte[]? ToBytesFromFile(string dataFilePath) => Find(dataFilePath) is var file && file != null ? file.Bytes : null;
        public bool FileExists(string dataFilePath) => Find(dataFilePath) != null;

        TextAsset? Find(string path) => assets.Load<TextAsset>(Path.ChangeExtension(path, null));
    }
}
