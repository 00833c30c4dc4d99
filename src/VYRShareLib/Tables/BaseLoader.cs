using System.Text.Json;

namespace VYRShareLib;

/// <summary>Holds the rows of one table file, or of several that belong together. README.md beside this file tells how to add one.</summary>
public abstract partial class BaseLoader
{
    /// <summary>The value of <see cref="eLoaderType"/> with the name of the class.</summary>
    public abstract eLoaderType Type { get; }

    /// <summary>Reading order in clients that use JSON tables: loaders with 0 are read at start-up, those above 10 later, in ascending order.</summary>
    public virtual byte LoaderPriority => 255;

    /// <summary>Loaders with a lower value are linked first.</summary>
    [JsonIgnore]
    public virtual int ConnectPriority { get; set; }

    /// <summary>Fills the loader from the JSON or CSV files under the table directory.</summary>
    public abstract void Read(string dataFilePath);

    /// <summary>Links the rows to those of other tables.</summary>
    public virtual void ConnectCommon()
    {
    }

    /// <summary>Makes the links that only servers need.</summary>
    public virtual void ConnectServer()
    {
    }

    /// <summary>Checks the rows and reports mistakes with <see cref="AddErrorMessage"/>.</summary>
    public virtual void Check()
    {
    }

    /// <summary>Computes values that table files do not hold. Runs after all tables are linked.</summary>
    public virtual void OnConnectComplete()
    {
    }

    /// <summary>Copies each multi-map to its stored member before the loader is written.</summary>
    public virtual void OnMultiMapSerialize()
    {
    }

    /// <summary>Creates each multi-map from its stored member after the loader was read.</summary>
    public virtual void OnMultiMapDeserialize()
    {
    }

    protected void AddErrorMessage(string fileName, string msg) => DataManager.Instance.ErrorTracker.AddErrorMessage(fileName, msg);

    /// <summary>Returns a file's text. For a missing file it is null or empty, depending on <see cref="DataManager.Loader"/>.</summary>
    protected string? ReadDataFromFile(string dataFilePath) => DataManager.Loader.ToStringFromFile(dataFilePath);

    /// <summary>Returns name and text of each matching file of a directory.</summary>
    protected string[][] ReadDataFromFiles(string dataFilePath, string searchPattern) => DataManager.Loader.ToStringFromFiles(dataFilePath, searchPattern);

    [ThreadStatic]
    static (string? Text, JsonDocument Document) lastSource;

    /// <summary>Table name for JSON files that consist of a single array, without named tables.</summary>
    protected const string WholeFile = "";

    /// <summary>Returns the rows of one table of a JSON file: the array under the table's name.</summary>
    /// <param name="optional">returns an empty array if the file lacks the table, instead of an error</param>
    protected T[] GetDataObjects<T>(string dataFilePath, string jsonKey, bool optional = false) =>
        GetTextRows<T>(dataFilePath, ReadDataFromFile(dataFilePath), jsonKey, optional);

    /// <summary>Returns the rows of a JSON file's only table, whatever its name.</summary>
    protected T[] GetDataObjects<T>(string dataFilePath)
    {
        string name;
        try
        {
            using var document = TableJson.Parse(ReadDataFromFile(dataFilePath) ?? "");
            var tables = document.RootElement.EnumerateObject().Where(member => member.Value.ValueKind == JsonValueKind.Array);
            name = tables.Select(table => table.Name).FirstOrDefault() ?? throw new TableSourceException("the file has no table");
        }
        catch (Exception e) when (TableJson.IsBadValue(e))
        {
            throw TableSourceException.InFile(dataFilePath, e);
        }
        return GetDataObjects<T>(dataFilePath, name);
    }

    /// <summary>Returns the rows of one table of a JSON file by their key, in the order of the file. Throws for a duplicate key.</summary>
    protected Dictionary<TKey, T> GetDataMap<T, TKey>(string dataFilePath, string jsonKey, Func<T, TKey> getKey, bool optional = false) where TKey : notnull
    {
        var rows = GetDataObjects<T>(dataFilePath, jsonKey, optional);
        var result = new Dictionary<TKey, T>(rows.Length);
        foreach (var row in rows)
        {
            if (!result.TryAdd(getKey(row), row))
                throw TableSourceException.InFile(dataFilePath, TableSourceException.At(jsonKey, new TableSourceException($"the key {getKey(row)} stands twice")));
        }
        return result;
    }

    /// <summary>Returns the rows of one table of a JSON file, grouped by a key, in the order of the file.</summary>
    protected Dictionary<TKey, List<T>> GetDataGroups<T, TKey>(string dataFilePath, string jsonKey, Func<T, TKey> getKey, bool optional = false) where TKey : notnull =>
        GetDataObjects<T>(dataFilePath, jsonKey, optional).GroupBy(getKey).ToDictionary(group => group.Key, group => group.ToList());

    /// <summary>Returns the rows of a table in which each JSON row holds the members of several records. Each call of <paramref name="read"/> reads one row.</summary>
    protected List<T> GetSplitRows<T>(string dataFilePath, string jsonKey, Func<SplitRow, T> read)
    {
        var parts = new List<(object Record, string Name)>(); // filled by ReadSplitRow
        var rows = ReadJson(dataFilePath, jsonKey, optional: false, table =>
        {
            TableJson.Require(table, JsonValueKind.Array);
            return table.EnumerateArray().Select((json, index) => ReadSplitRow(json, index, read, parts)).ToList();
        })!;
        // Reports the records of each type as a table of their own.
        foreach (var records in parts.GroupBy(part => part.Record.GetType()))
            RowsRead?.Invoke(new TableRows(dataFilePath, jsonKey, records.Key, records.Select(part => part.Record).ToArray(), [.. records.Select(part => part.Name)]));
        return rows;
    }

    static T ReadSplitRow<T>(JsonElement json, int index, Func<SplitRow, T> read, List<(object, string)> parts)
    {
        var name = TableJson.NameOf(json, index);
        try
        {
            var row = new SplitRow(json);
            var result = read(row);
            row.End(); // throws if a member was not read
            parts.AddRange(row.Parts.Select(part => (part, name)));
            return result;
        }
        catch (Exception e) when (TableJson.IsBadValue(e))
        {
            throw TableSourceException.At($"[{name}]", e);
        }
    }

    /// <summary>Returns a single record of a JSON file, such as a table's constants.</summary>
    protected T GetDataObject<T>(string dataFilePath, string jsonKey) where T : class
    {
        var record = ReadJson(dataFilePath, jsonKey, optional: false, TableJson.Read<T>)
            ?? throw TableSourceException.At($"{dataFilePath} {jsonKey}", new TableSourceException("the record is null"));
        RowsRead?.Invoke(new TableRows(dataFilePath, jsonKey, typeof(T), new[] { record }));
        return record;
    }

    /// <summary>Returns the records of a CSV file's lines. Null if the header line is missing.</summary>
    protected static T[]? GetCsvRows<T>(string dataFilePath, string[] lines)
    {
        try
        {
            var rows = ClassToCSV.ReadFile<T>(lines);
            if (rows != null)
                RowsRead?.Invoke(new TableRows(dataFilePath, "", typeof(T), rows, [.. ClassToCSV.PlacesOf(lines)]));
            return rows;
        }
        catch (Exception e) when (TableJson.IsBadValue(e))
        {
            throw TableSourceException.InFile(dataFilePath, e);
        }
    }

    protected static T[]? GetCsvRows<T>(string dataFilePath, string text) => GetCsvRows<T>(dataFilePath, ClassToCSV.SplitLines(text));

    /// <summary>Raised when rows were read from a source file. The content builder checks their references.</summary>
    public static event Action<TableRows>? RowsRead;

    /// <summary>Returns the rows of one table of a JSON text that the loader has already read.</summary>
    protected static T[] GetTextRows<T>(string fileName, string? text, string jsonKey, bool optional = false)
    {
        string[] names = [];
        var rows = ParseJson(fileName, text, jsonKey, optional, table =>
        {
            var read = TableJson.ReadItems<T>(table).ToArray();
            if (RowsRead != null)
                names = [.. table.EnumerateArray().Select(TableJson.NameOf)];
            return read;
        }) ?? [];
        RowsRead?.Invoke(new TableRows(fileName, jsonKey, typeof(T), rows, names));
        return rows;
    }

    T? ReadJson<T>(string dataFilePath, string jsonKey, bool optional, Func<JsonElement, T> read) =>
        ParseJson(dataFilePath, ReadDataFromFile(dataFilePath), jsonKey, optional, read);

    static T? ParseJson<T>(string dataFilePath, string? text, string jsonKey, bool optional, Func<JsonElement, T> read)
    {
        try
        {
            if (string.IsNullOrEmpty(text))
                throw new TableSourceException("the file is missing or empty");
            var document = Open(text); // stays open for the next table of the file
            if (jsonKey == WholeFile)
                return read(document.RootElement);
            if (document.RootElement.TryGetProperty(jsonKey, out var table))
                return table.ValueKind == JsonValueKind.Null ? default : TableJson.ReadTable(jsonKey, table, read);
            return optional ? default : throw new TableSourceException($"the table {jsonKey} is missing");
        }
        catch (Exception e) when (TableJson.IsBadValue(e))
        {
            throw TableSourceException.InFile(dataFilePath, e);
        }
    }

    /// <summary>Parses a source file's text. Caches the last document, because the tables of a file are read one after another.</summary>
    static JsonDocument Open(string text)
    {
        if (lastSource.Text != text)
            lastSource = (text, TableJson.Parse(text));
        return lastSource.Document;
    }

    protected static void AddTo<TKey, TValue>(Dictionary<TKey, List<TValue>> groups, TKey key, TValue value) where TKey : notnull
    {
        if (!groups.TryGetValue(key, out var group))
        {
            group = [];
            groups.Add(key, group);
        }
        group.Add(value);
    }

    /// <summary>Returns a multi-map that uses the given dictionary itself, not a copy. Returns an empty multi-map for null.</summary>
    protected static MultiMap<T> ConvertToMultiMap<T>(Dictionary<int, List<T>>? deserialized)
    {
        var result = new MultiMap<T>();
        if (deserialized != null)
            result.SetDeserializedMap(deserialized);
        return result;
    }
}
