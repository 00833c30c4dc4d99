namespace VYRShareLib;

/// <summary>
/// Turns JSON and CSV tables into table files, one for each loader:
/// <code>new BinarySerializer("artifacts/content/data/binary").DataSerialize("content/tables");</code>
/// </summary>
public class BinarySerializer(string outputDirectory) : DataManager.iSerializer
{
    /// <summary>The asset bundle that holds the table files.</summary>
    public const string _BINARY_BUNDLE_PATH_ = "data/binary";

    readonly List<string> serializedFiles = [];

    /// <summary>Names of the files written so far.</summary>
    public IReadOnlyList<string> SerializedFiles => serializedFiles;

    /// <summary>Mistakes that the loaders found in their sources, one line for each.</summary>
    public IReadOnlyList<string> Mistakes { get; private set; } = [];

    /// <summary>Reads all sources under the table directory and writes all table files. Uninstalls <see cref="DataManager"/> at the end.</summary>
    public void DataSerialize(string dataFilePath, IDataLoader? dataLoader = null)
    {
        TableFormatterRegistry.Register();
        InstallManagers(dataFilePath, dataLoader ?? GetFileLoader());
        try
        {
            CreateDirectory();
            DataManager.Instance.Serialize(this);
            Mistakes = [.. DataManager.Instance.ErrorTracker.Lines];
        }
        finally
        {
            UnInstallManagers();
        }
    }

    /// <summary>Writes one loader to its file.</summary>
    public void Serialize<T>(T? loader) where T : BaseLoader
    {
        var fileName = BinaryDeserializer.FileName(typeof(T).FullName!);
        // The insult filter has no table file: programs read its word lists.
        if (fileName == "LoaderInsultsFilter.bytes")
            return;
        File.WriteAllBytes(GetFilePath(fileName), ToBytes(loader));
        AddSerializedFileType(fileName);
    }

    /// <summary>Encodes a record as in a table file.</summary>
    public static byte[] ToBytes<T>(T? record)
    {
        byte[] bytes = [];
        var size = TableFormatter<T>.Instance.Serialize(ref bytes, 0, record);
        Array.Resize(ref bytes, size);
        return bytes;
    }

    public void InstallManagers(string dataFilePath, IDataLoader dataLoader)
    {
        if (DataManager.IsInstall)
            DataManager.Reinstall();
        DataManager.Instance.PrepareSerialize(dataFilePath, eServerType.None, dataLoader);
    }

    public void UnInstallManagers() => DataManager.Uninstall();

    public void CreateDirectory() => Directory.CreateDirectory(GetBinaryFileDir());

    public string GetBinaryFileDir() => outputDirectory;

    public string GetFilePath(string fileName) => outputDirectory + "/" + fileName;

    [PublicAPI] public string GetReadPathWithFileStream(string fileName) => GetFilePath(fileName);

    [PublicAPI] public bool IsFileExist(string fileName) => File.Exists(GetFilePath(fileName));

    public IDataLoader GetFileLoader() => new DataLoader();

    void AddSerializedFileType(string type) => serializedFiles.Add(type);
}
