namespace VYRShareLib;

/// <summary>Reads table files.</summary>
public class BinaryDeserializer : DataManager.iDeserializer
{
    public delegate byte[]? BinaryAssetSyncLoadDel(string assetPath, bool unload);

    /// <summary>Number of additional times that each file is decoded, to measure the duration. The last result is used.</summary>
    public static int _TEST_SERIALIZE_CYCLE_ = 1;

    /// <summary>Returns the bytes of a table file. The client reads them from its asset bundles.</summary>
    public static BinaryAssetSyncLoadDel? AssetLoadDel { get; set; }

    /// <summary>Seconds since the start of the program. TimeCheck ignores its arguments.</summary>
    static float Seconds => DataManager.Instance.TimeCheck("", 0);

    public T? Deserialize<T>(string dataFilePath, eLoaderType type) where T : BaseLoader => Deserialize_Sync<T>(dataFilePath, type.ToString());

    public T? Deserialize_Sync<T>(string dataFilePath, string type) where T : BaseLoader
    {
        if (AssetLoadDel == null)
        {
            PrintLogError("BinaryDeserializer :: 에셋 로딩 델리게이트 널");
            return null;
        }
        var start = Seconds;
        var path = $"{dataFilePath}/{FileName(type)}";
        PrintLog($"BinaryDeserializer :: 읽을 파일 {path} ... 에셋번들 로드 시작");

        // The loader writes into its bytes when a row changes. Without a copy, the next load would read these changes.
        var asset = (byte[]?)AssetLoadDel(path, unload: false)?.Clone() ?? throw new InvalidDataException($"The table file {path} is missing.");
        try
        {
            var result = BinaryReadFromAsset<T>(asset);
            // Decodes the file again only to measure the duration.
            for (var i = 0; i < _TEST_SERIALIZE_CYCLE_; i++)
                result = BinaryReadFromAsset<T>(asset);
            TimeCheck(type, start);
            return result;
        }
        catch (InvalidDataException e)
        {
            throw new InvalidDataException($"The table file {path} is damaged: {e.Message}", e);
        }
    }

    /// <summary>Decodes a loader, which keeps <paramref name="asset"/> and writes into this array when a row changes.</summary>
    public T? BinaryReadFromAsset<T>(byte[] asset) where T : BaseLoader
    {
        var loader = TableFormatter<T>.Instance.Deserialize(asset, new DirtyFlag(), out _);
        if (loader == null)
            PrintLogError("BinaryDeserializer :: BinaryReadFromAsset - deserializedLoader 널"); // says that the loader is null
        return loader;
    }

    [PublicAPI] public void DataDeserialize(IDataLoader dataLoader) => DataManager.Instance.ClientBinaryReadSync_All(dataLoader, new BinaryDeserializer());

    public void TimeCheck(string typeToLog, float startTime)
    {
        var elapsed = Seconds - startTime;
        if (elapsed > 0.05f)
            PrintLog($"DataManager_Client :: 바이너리 로드 끝 {typeToLog} 시간 - {elapsed:N3}");
    }

    /// <summary>Writes nothing: a hook for derived classes.</summary>
    protected virtual void PrintLog(string msg)
    {
    }

    protected virtual void PrintLogError(string msg)
    {
    }

    /// <summary>Returns the file name of a loader, given by its type or its full class name.</summary>
    internal static string FileName(string type) => type[(type.LastIndexOf('.') + 1)..] + ".bytes";
}
