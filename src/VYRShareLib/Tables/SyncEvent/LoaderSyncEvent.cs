using System.Text.Json;

namespace VYRShareLib;

/// <summary>The variables of scripted events by blackboard. Only game servers have them.</summary>
public partial class LoaderSyncEvent : BaseLoader
{
    public const string Folder = "/EventData/";

    /// <summary>Name of the blackboard that lists, for each event graph, the graphs that it adds. Their names are separated by commas.</summary>
    public const string AddedGraphs = "AddedGraphs";

    Dictionary<string, Dictionary<string, SyncVariable>> _syncEventDataDict = [];

    public override void Read(string dataFilePath)
    {
        _syncEventDataDict = [];
        foreach (var file in ReadDataFromFiles(dataFilePath + Folder, "*.json"))
        {
            var name = file[0];
            var text = file[1];
            using var document = TableJson.Parse(text);
            LoadSyncEventData(name, document.RootElement);
        }
    }

    /// <summary>Adds the variables of a file to its blackboard, which can consist of several files.</summary>
    public void LoadSyncEventData(string fileName, JsonElement json)
    {
        if (!json.EnumerateObject().Any() || NameOf(fileName, json) is not { } blackboard)
            return;
        if (!_syncEventDataDict.TryGetValue(blackboard, out var variables))
        {
            variables = [];
            _syncEventDataDict.Add(blackboard, variables);
        }
        if (!json.TryGetProperty("_variables", out var entries))
            return;
        var isList = entries.ValueKind == JsonValueKind.Array;
        foreach (var entry in isList ? entries.EnumerateArray() : entries.EnumerateObject().Select(member => member.Value))
            AddVariable(variables, entry);
    }

    /// <summary>Returns the blackboard's name: _name in the file, or X if the file is called X@X_BB. Empty if the file's name begins with @. Null for files that are no blackboard.</summary>
    static string? NameOf(string fileName, JsonElement json)
    {
        if (json.TryGetProperty("_name", out var name))
            return name.GetString() ?? "";
        var parts = fileName.Split('@');
        var beginsWithAt = parts[0] == "";
        var isBlackboard = parts.Length > 1 && parts[1] == parts[0] + "_BB";
        return beginsWithAt || isBlackboard ? parts[0] : null;
    }

    /// <summary>Adds a variable, with the default value if its own cannot be read. Skips an entry of an unknown type or a repeated name with a warning.</summary>
    static void AddVariable(Dictionary<string, SyncVariable> variables, JsonElement entry)
    {
        try
        {
            var type = entry.GetProperty("$type").GetString() ?? "";
            var variable = SyncVariable.CreateInstance(type) ?? throw new FormatException($"{type} is no type of a variable.");
            variable.Deserialize(entry.GetRawText());
            variables.Add(variable.name, variable);
        }
        catch (Exception e) when (e is InvalidOperationException or KeyNotFoundException or FormatException or ArgumentException)
        {
            VYRLog.Warn(e.ToString());
        }
    }

    public SyncVariable? GetSyncVariable(string? blackboardName, string? valueName) =>
        blackboardName != null && valueName != null ? _syncEventDataDict.GetValueOrDefault(blackboardName)?.GetValueOrDefault(valueName) : null;

    public SyncVariable? GetSyncVariable(SyncTaskValue taskValue) => GetSyncVariable(taskValue.blackboard, taskValue.value);

    /// <summary>Returns all values of exactly this type, or null if the blackboard does not exist.</summary>
    [PublicAPI]
    public Dictionary<string, T?>? GetSyncVariable<T>(string blackboardName) =>
        _syncEventDataDict.GetValueOrDefault(blackboardName)?.Values.OfType<SyncVariable<T>>().ToDictionary(variable => variable.name, variable => variable.value);
}
