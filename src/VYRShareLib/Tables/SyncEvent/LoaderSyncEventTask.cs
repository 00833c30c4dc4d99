using System.Text.Json;

namespace VYRShareLib;

/// <summary>The tasks of scripted events. Only game servers have them.</summary>
public partial class LoaderSyncEventTask : BaseLoader
{
    Dictionary<string, List<SyncTask>> _syncEventTaskDict = [];

    /// <summary>Reads the scripts. Keeps the first one of each event.</summary>
    public override void Read(string dataFilePath)
    {
        _syncEventTaskDict = [];
        foreach (var file in ReadDataFromFiles(dataFilePath + LoaderSyncEvent.Folder, "*.task"))
        {
            var text = file[1]; // file[0] is the name
            using var document = TableJson.Parse(text);
            var script = ReadScript(document.RootElement);
            _syncEventTaskDict.TryAdd(script.name, script.taskList);
        }
    }

    static SyncTaskList ReadScript(JsonElement json) => new()
    {
        name = json.GetProperty("name").GetString() ?? throw new FormatException("A task script has no name."),
        taskList = json.TryGetProperty("taskList", out var tasks) ? [.. tasks.EnumerateArray().Select(ReadTask)] : [],
    };

    static SyncTask ReadTask(JsonElement json) => new()
    {
        id = json.TryGetProperty("id", out var id) ? id.GetInt32() : 0,
        syncType = json.TryGetProperty("syncType", out var type) ? (eSyncTaskType)type.GetInt32() : eSyncTaskType.None,
        values = json.TryGetProperty("values", out var values) ? [.. values.EnumerateArray().Select(ReadValue)] : [],
    };

    static SyncTaskValue ReadValue(JsonElement json) => new() { fullValue = Text(json, "fullValue"), blackboard = Text(json, "blackboard"), value = Text(json, "value") };

    static string? Text(JsonElement json, string name) => json.TryGetProperty(name, out var text) ? text.GetString() : null;

    /// <summary>Sets the variables of every task. Reports and removes invalid tasks.</summary>
    public override void ConnectServer()
    {
        base.ConnectServer();
        foreach (var (name, tasks) in _syncEventTaskDict)
        {
            for (var i = tasks.Count - 1; i >= 0; i--)
            {
                var isValid = IsValidTask(tasks[i]); // also sets its variables
                if (isValid)
                    continue;
                AddErrorMessage("Check SyncEventTask", $"Invalid SyncEventTask [{name}] [{tasks[i].id}] [{tasks[i].syncType}]");
                tasks.RemoveAt(i);
            }
        }
    }

    /// <summary>Sets the task's variables. False if one is missing, or if the task's type has none.</summary>
    bool IsValidTask(SyncTask task)
    {
        var needed = task.syncType switch
        {
            eSyncTaskType.Teleport or eSyncTaskType.MoveTo or eSyncTaskType.ActorEvent => 1,
            eSyncTaskType.ZoneTo or eSyncTaskType.Ai or eSyncTaskType.LayerEvent => 2,
            eSyncTaskType.StatusEffect => 3,
            _ => 0,
        };
        if (needed == 0)
            return false;
        return AddTaskVariable(task, needed);
    }

    bool AddTaskVariable(SyncTask task, int needed)
    {
        if (task.values.Count < needed)
            return false;
        foreach (var value in task.values)
        {
            var variable = value.blackboard == "" ? new SyncVariable<string> { value = value.value } : GetSyncVariable(value);
            if (variable == null)
            {
                task.variables.Clear();
                return false;
            }
            task.variables.Add(variable);
        }
        return true;
    }

    /// <summary>Returns the tasks of a node in the order of the script, or null if the event does not exist.</summary>
    public SyncTask[]? GetSyncTask(string name, int id) => _syncEventTaskDict.TryGetValue(name, out var tasks) ? [.. tasks.Where(task => task.id == id)] : null;

    public SyncVariable? GetSyncVariable(SyncTaskValue taskValue) => DataManager.Instance.loaderSyncEvent.GetSyncVariable(taskValue);
    [PublicAPI] public SyncVariable? GetSyncVariable(string blackboardName, string valueName) => DataManager.Instance.loaderSyncEvent.GetSyncVariable(blackboardName, valueName);
}
