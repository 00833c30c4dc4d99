namespace VYRShareLib;

public partial class LoaderEffect
{
    public override void Read(string dataFilePath) => Read(dataFilePath, ReadDataFromFile);

    /// <summary>Reads the rows for tools that show effects.</summary>
    public void ReadExternal(string dataFilePath) => Read(dataFilePath, ReadDataFromExternalFile);

    void Read(string dataFilePath, Func<string, string?> read)
    {
        var folder = dataFilePath + "/GameData/";
        Read(read(folder + EffectDataJsonFileNameWithExt) ?? "", read(folder + EffectCameraDataJsonFileNameWithExt) ?? "",
            read(folder + EffectSoundDataJsonFileNameWithExt) ?? "");
    }

    public void Read(string effectText, string cameraText, string soundText)
    {
        _effectDataDict = []; // if reading fails, the table is empty instead of outdated
        var read = ReadRows(effectText, cameraText, soundText);
        var rows = new Dictionary<int, EffectData>(read.Count);
        foreach (var row in read)
            Add(rows, row, AddErrorMessage);
        _effectDataDict = rows;
        Connect(); // links the rows to each other
        SetDependentMembers(rows.Values);
    }

    /// <summary>Returns the file's text. Logs an error and returns an empty text if the file does not exist.</summary>
    public static string ReadDataFromExternalFile(string filePath) => EditorLoader.ReadDataFromExternalFile(filePath);

    /// <summary>Returns the rows of the project's sources, not linked, by their id as text.</summary>
    [PublicAPI]
    public Dictionary<string, EffectData> LoadDatasFromJsonForEditor()
    {
        string Text(string file) => ReadDataFromExternalFile(DataFileBasePathForEditor + file);
        var rows = new Dictionary<int, EffectData>();
        foreach (var row in ReadRows(Text(EffectDataJsonFileNameWithExt), Text(EffectCameraDataJsonFileNameWithExt), Text(EffectSoundDataJsonFileNameWithExt)))
            Add(rows, row, report: null);
        return rows.Values.ToDictionary(row => row.GetIDForEditor().ToString()!);
    }

    /// <returns>the row, even if its id is taken and the table does not change</returns>
    [PublicAPI]
    public EffectData AddEffectFromEditor(EffectData row)
    {
        Add(_effectDataDict ??= [], row, AddErrorMessage);
        return row;
    }

    /// <summary>Returns the rows of all tables. Their order matters: of two rows with the same id, the first one is kept.</summary>
    static List<EffectData> ReadRows(string effectText, string cameraText, string soundText)
    {
        T[] Rows<T>(string table, bool optional = false) => GetTextRows<T>(EffectDataJsonFileNameWithExt, effectText, table, optional);
        return
        [
            .. Rows<EffectLinkData>("EffectLink"),
            .. Rows<EffectPrefabData>("EffectPrefab"),
            .. Rows<EffectMaterialData>("EffectMaterial"),
            .. GetTextRows<EffectCameraData>(EffectCameraDataJsonFileNameWithExt, cameraText, "EffectCamera"),
            .. GetTextRows<EffectSoundData>(EffectSoundDataJsonFileNameWithExt, soundText, "EffectSound"),
            .. Rows<EffectRemoteData>("EffectRemote"),
            .. Rows<EffectUIData>("EffectUI"),
            .. Rows<EffectActionData>("EffectAction"),
            .. Rows<EffectAnimationData>(JsonDataKeyEffectAnimation, optional: true),
        ];
    }

    static void Add(Dictionary<int, EffectData> rows, EffectData row, Action<string, string>? report)
    {
        // Sources may omit the type, because it follows from the table.
        if (row.type == eEffectType.None)
            row.type = row.CastType;
        if (row.id == 0)
            report?.Invoke(EffectDataJsonFileNameWithExt, $"id zero : {row.id} - {row.type}");
        else if (rows.ContainsKey(row.id))
            report?.Invoke(EffectDataJsonFileNameWithExt, $"Duplicate Keys : {row.id} - {row.type}");
        else if (row.EngineConvert()) // false if the effect cannot be played
            rows.Add(row.id, row);
    }

    /// <summary>Computes the members that depend on other members. Needed before writing, because table files store them too.</summary>
    static void SetDependentMembers(IEnumerable<EffectData> rows)
    {
        foreach (var row in rows)
        {
            if (row is EffectLinkData link)
            {
                link.isTargetLink |= link.linkEffects?.Exists(linked => linked.linkEffectType == eLinkEffectType.Target) == true;
                link.isRaceLink |= link.raceEffect is { Count: 5 }; // one effect each for others, melee, sword, range and magic
            }
            else if (row is EffectPreloadData preload)
                preload.dataPath ??= "";
        }
    }
}
