/*
 * Builds a runnable graph from a parsed element tree in one pass. The public Read declares the
 * blackboard variables, then AddNode and the private Read call each other down the tree, and last
 * the parameters gathered in the shared build are tied to the blackboard. Graph, build and ids
 * belong to the instance, so a reader serves for one graph.
 */
namespace Engine;

/// <summary>Creates a graph from its XML.</summary>
sealed class GraphReader(string name)
{
    readonly Graph _graph = new(name);
    readonly TemplateBuild _build = new();
    /// <summary>
    /// Holds only ids written in the XML. Inherited ones, and the 0 of the root, are not entered
    /// and may repeat.
    /// </summary>
    readonly HashSet<int> _ids = [];

    public Graph Read(TemplateNode root)
    {
        if (root.Element != "graph" || root.Attributes.Count > 0)
            throw root.Error("a graph begins with <graph>");
        var variables = root.Children.FindAll(child => child.Element == Blackboard.Element);
        foreach (var list in variables)
            _graph.Blackboard.Read(list);
        AddNode(new SequenceNode(continuesAfter: Status.Success), root, id: 0, root.Children.Except(variables));
        // Runs after the tree is built, because making the tasks is what fills the list.
        foreach (var (parameter, source) in _build.Parameters)
        {
            // Without its board, a parameter that names one of the graph's variables would find
            // nothing and yield the default.
            parameter.GraphBoard = _graph.Blackboard;
            // Variables on another board are looked up when they are used, because that board may not exist yet.
            if (parameter.GlobalBoardName is null && !parameter.Fits(_graph.Blackboard))
                throw parameter.Missing(source);
            _graph.BoundParameters.Add((parameter, source));
        }
        return _graph;
    }

    GraphNode Read(TemplateNode source, int parentId)
    {
        // A node without an id has that of its parent.
        var id = parentId;
        if (source.Get("id") is { } text)
        {
            id = new TemplateValue(_build, source, "id", text).ToInt();
            if (!_ids.Add(id))
                throw source.Error($"the id {id} stands twice");
        }
        // Branch names are matched first, so a task class with such a name is never looked up.
        if (MakeBranch(source.Element) is not { } branch)
            return AddNode(MakeTask(source), source, id, children: []);

        foreach (var (field, _) in source.Attributes)
        {
            if (field != "id")
                throw source.Error($"{source.Element} has no member {field}");
        }
        if (source.Children.Count == 0)
            throw source.Error($"{source.Element} is empty");
        // A MappingNode has one child: a sequence of the element's children.
        if (branch is MappingNode)
        {
            // AddNode does not check ids, so both nodes can carry the same one: an invert with id
            // 7 around two tasks without ids gives four nodes with id 7.
            AddNode(branch, source, id, children: []);
            branch.Children = [AddNode(new SequenceNode(continuesAfter: Status.Success), source, id, source.Children)];
            return branch;
        }
        AddNode(branch, source, id, source.Children);
        // Checked only now, because the children's types are known once they are read.
        if (branch is DeferNode && !branch.Children.All(child => child is ActionTask))
            throw source.Error("only actions can be deferred");
        return branch;
    }

    GraphNode AddNode(GraphNode node, TemplateNode source, int id, IEnumerable<TemplateNode> children)
    {
        node.id = id;
        node.Join(_graph, source);
        // Added before its children are read, so Nodes lists each parent ahead of its descendants.
        _graph.Nodes.Add(node);
        node.Children = [.. children.Select(child => Read(child, parentId: id))];
        return node;
    }

    GraphNode MakeTask(TemplateNode source)
    {
        var known = TemplateClass.Find(source.Element);
        if (known is null || !known.Type.IsAssignableTo(typeof(GraphNode)))
            throw source.Error($"there is no task {source.Element}");
        return (GraphNode)_build.MakeData(known.Type, source);
    }

    /// <summary>
    /// Null means that the element must be a task.
    /// </summary>
    static GraphNode? MakeBranch(string element) => element switch
    {
        "sequence" => new SequenceNode(continuesAfter: Status.Success),
        "selector" => new SequenceNode(continuesAfter: Status.Failure),
        "parallel" => new ParallelNode(isRace: false),
        "race" => new ParallelNode(isRace: true),
        "waitUntil" => new MappingNode(afterSuccess: Status.Success, afterFailure: Status.Running),
        "repeat" => new MappingNode(afterSuccess: Status.Running, afterFailure: Status.Running),
        "invert" => new MappingNode(afterSuccess: Status.Failure, afterFailure: Status.Success),
        "defer" => new DeferNode(),
        _ => null,
    };
}
