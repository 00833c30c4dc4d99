using System.Numerics;
using System.Text.Json;
using Engine;
using VYRDataLib;
using VYRShareLib;

namespace GraphBuilder;

/// <summary>Writes position and area variables for <see cref="LoaderSyncEvent"/>, and the graphs' server tasks for <see cref="LoaderSyncEventTask"/>.</summary>
static class EventDataWriter
{
    /// <summary>The types of variables that servers read.</summary>
    static readonly Type[] Places = [typeof(Vector3), typeof(SyncPoint), typeof(SyncCircle), typeof(SyncRect)];
    static readonly JsonSerializerOptions Options = new() { IncludeFields = true, WriteIndented = true, PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    public static void Write(ScenarioSources scenarios, string folder)
    {
        var files = new Dictionary<string, object>();
        foreach (var (name, board) in scenarios.Boards)
            files[name + ".json"] = Board(name, board.Variables.Where(variable => Places.Contains(variable.Type)));
        // The graphs that each graph starts, with commas between their names.
        var added = scenarios.Graphs.Select(graph => new Variable<string>(graph.Name, string.Join(',', ScenarioSources.Additions(graph).Select(task => task.typeValue))));
        files[LoaderSyncEvent.AddedGraphs + ".json"] = Board(LoaderSyncEvent.AddedGraphs, added);
        foreach (var graph in scenarios.Graphs)
        {
            var steps = ScenarioSources.ServerSteps(graph).Select(step => step.Form);
            files[graph.Name.Replace('/', '.') + ".task"] = new SyncTaskList { name = graph.Name, taskList = [.. steps] };
        }

        Directory.CreateDirectory(folder);
        foreach (var (name, value) in files)
        {
            var file = Path.Combine(folder, name);
            var text = JsonSerializer.Serialize(value, Options);
            if (!File.Exists(file) || File.ReadAllText(file) != text)
                File.WriteAllText(file, text);
        }
        foreach (var file in Directory.GetFiles(folder).Where(file => !files.ContainsKey(Path.GetFileName(file))))
            File.Delete(file);
    }

    /// <summary>Returns a blackboard in the form in which the servers read it.</summary>
    static object Board(string name, IEnumerable<Variable> variables) => new
    {
        _name = name,
        _variables = variables.Select(variable => new Dictionary<string, object?>
        {
            ["$type"] = SyncVariable.TypeText(variable.Type), ["_name"] = variable.Name, ["_value"] = variable.BoxedValue,
        }),
    };
}
