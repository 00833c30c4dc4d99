using System.Runtime.CompilerServices;
using Engine;
using VYRClient;
using VYRShareLib;

namespace GraphBuilder;

/// <summary>Reads and checks all graphs and blackboards, with the game's own classes of tasks.</summary>
sealed class ScenarioSources
{
    readonly string _content;

    public Dictionary<string, Blackboard> Boards { get; } = [];
    public List<Graph> Graphs { get; } = [];

    /// <summary>Errors in the sources, each with its file and line.</summary>
    public List<string> Mistakes { get; } = [];

    public ScenarioSources(string content)
    {
        // Registers the game's tasks and types, without which no graph can be read.
        RuntimeHelpers.RunModuleConstructor(typeof(GraphManager).Module.ModuleHandle);
        _content = content;
        var events = Path.Combine(content, GraphManager.resourceEvent);
        var manager = Path.Combine(content, "resources", EventManager.GraphManagerTemplate + ".xml");
        foreach (var file in Files(Path.Combine(events, "ZoneBlackboard"), ".xml").Append(manager).Where(File.Exists))
            Try(() => ReadBoards(TemplateNode.Parse(NameOf(file), File.ReadAllText(file))));
        foreach (var file in Files(events, GraphAsset.Extension))
        {
            var path = Path.ChangeExtension(Path.GetRelativePath(events, file), null).Replace('\\', '/');
            Try(() => Graphs.Add(new GraphAsset(NameOf(file), File.ReadAllText(file)).Instantiate(path)));
        }
        foreach (var graph in Graphs)
            Try(() => Check(graph));
    }

    /// <summary>Returns the tasks that run on the server too, each with its form for the server.</summary>
    public static IEnumerable<(GraphNode Node, SyncTask Form)> ServerSteps(Graph graph) =>
        from task in graph.Nodes.OfType<ScenarioTask>()
        let form = task.ToSyncNode(task.id)
        where form is not null
        select ((GraphNode)task, form);

    /// <summary>Returns the tasks that start another graph.</summary>
    public static IEnumerable<SendGraphEvent> Additions(Graph graph) => graph.Nodes.OfType<SendGraphEvent>().Where(task => task.type != eGraphActionEventType.Remove);

    /// <summary>Reads the blackboards of a template and of all nodes below it.</summary>
    void ReadBoards(TemplateNode node)
    {
        if (node.Get("board") is { } name && node.Children is [{ Element: Blackboard.Element } variables])
        {
            var isNew = Boards.TryAdd(name, new Blackboard().Read(variables));
            if (!isNew)
                throw node.Error($"the blackboard {name} stands twice");
        }
        foreach (var child in node.Children)
            ReadBoards(child);
    }

    void Check(Graph graph)
    {
        foreach (var (parameter, source) in graph.BoundParameters)
        {
            if (parameter.GlobalBoardName is not { } name)
                continue;
            if (!Boards.TryGetValue(name, out var board) || !parameter.Fits(board))
                throw parameter.Missing(source);
        }
        foreach (var task in Additions(graph).Where(task => !Graphs.Exists(other => other.Name == task.typeValue)))
            throw task.Source.Error($"there is no graph {task.typeValue}");
        HashSet<int> ids = [0];
        foreach (var (node, form) in ServerSteps(graph))
        {
            var needsPlace = form.syncType is eSyncTaskType.Teleport or eSyncTaskType.MoveTo;
            if (needsPlace && string.IsNullOrEmpty(form.values[0].blackboard))
                throw node.Source.Error("the server knows only the places of a zone's blackboard");
            var isUnique = ids.Add(form.id);
            if (!isUnique)
                throw node.Source.Error($"{node.Source.Element} acts on the server and needs an id of its own");
        }
    }

    /// <summary>Runs a step, and adds its error to <see cref="Mistakes"/> instead of ending with it.</summary>
    void Try(Action read)
    {
        try
        {
            read();
        }
        catch (TemplateError mistake)
        {
            Mistakes.Add(mistake.Message);
        }
    }

    string NameOf(string file) => "content/" + Path.GetRelativePath(_content, file).Replace('\\', '/');

    static IEnumerable<string> Files(string folder, string extension) =>
        Directory.Exists(folder) ? Directory.GetFiles(folder, "*" + extension, SearchOption.AllDirectories).Order(StringComparer.Ordinal) : [];
}
