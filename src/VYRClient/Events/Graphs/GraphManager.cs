using Engine;

namespace VYRClient;

/// <summary>Loads and registers event graphs: scripts of conditions and tasks.</summary>
public partial class GraphManager : SingletonComponentDontDestroy<GraphManager>
{
    /// <summary>The folder of graphs and blackboards in the bundles.</summary>
    public const string resourceEvent = "Data/Event/";

    /// <summary>The registered graphs, each with the action that runs when it is removed.</summary>
    readonly OrderedDictionary<GraphOwner, Action> ownerList = [];
    bool pause = true;
    float timer;

    public IReadOnlyCollection<GraphOwner> Owners => ownerList.Keys;

    public bool IsPause() => pause;

    /// <summary>Adds a graph on a new object. The graph starts by itself unless the graphs are paused.</summary>
    /// <param name="behaviourPath">path below <see cref="resourceEvent"/>; also the name by which the server knows the graph</param>
    /// <param name="callBack">runs when the graph has stopped and is removed</param>
    public GraphOwner? AddGraphBehaviour(string? behaviourPath, bool isOwnerDestroyWhenRemove, Action? callBack) =>
        LoadGraph(behaviourPath) is { } graph ? AddGraphBehaviour(new SceneObject(graph.Name, Object), graph, isOwnerDestroyWhenRemove, callBack) : null;

    /// <param name="behaviourPath">path of the graph; empty to use the graph from the character's table row</param>
    public GraphOwner? AddGraphBehaviour(ZoneCharacterControl zcc, string behaviourPath, bool isOwnerDestroyWhenRemove, Action? callBack)
    {
        var path = behaviourPath.Length > 0 ? behaviourPath : zcc.GetCharacterAi().GetCharacterStatData()?.Interaction?.behaviour;
        return LoadGraph(path) is { } graph ? AddGraphBehaviour(zcc.Object, graph, isOwnerDestroyWhenRemove, callBack) : null;
    }

    public GraphOwner AddGraphBehaviour(SceneObject go, Graph tree, bool isOwnerDestroyWhenRemove, Action? callBack)
    {
        RemoveGraphBehaviour(OwnerOn(go));
        // Adds a new component, because an existing one may be about to be destroyed.
        var owner = new GraphOwner { Graph = tree, StartsByItself = !pause };
        go.AddComponent(owner);
        ownerList.Add(owner, () => DestroyBehaviourTree(owner, isOwnerDestroyWhenRemove, callBack));
        return owner;
    }

    public bool RemoveGraphBehaviour(GraphOwner? owner)
    {
        // Compares the reference, because a destroyed owner equals null but must still be removed.
        if (ReferenceEquals(owner, null))
            return false;
        // Removes the graph from the list before stopping it, so that nested calls for this graph do nothing.
        if (!ownerList.Remove(owner, out var onRemoved))
            return false;
        owner.StartsByItself = false;
        owner.StopBehaviour();
        onRemoved();
        return true;
    }

    public void RemoveGraphBehaviour(ZoneCharacterControl zcc) => RemoveGraphBehaviour(OwnerOn(zcc.Object));
    [PublicAPI] public void OnBehaviourFinish(GraphOwner owner, bool success) => RemoveGraphBehaviour(owner);

    public void PlayAllBehaviour(bool onlyPaused)
    {
        pause = false;
        foreach (var owner in ownerList.Keys.ToArray())
        {
            if (!onlyPaused || owner.IsPaused)
                owner.StartBehaviour();
        }
    }

    public void PauseAllBehaviour()
    {
        pause = true;
        foreach (var owner in ownerList.Keys.ToArray())
        {
            owner.StartsByItself = false;
            owner.PauseBehaviour();
        }
    }

    /// <summary>Stops all event graphs when the connection is lost: their windows could cover the reconnect dialog.</summary>
    public void StopAllBehaviour()
    {
        PauseAllBehaviour();
        foreach (var owner in ownerList.Keys.ToArray())
            owner.StopBehaviour(success: false);
    }

    /// <summary>Like <see cref="EventManager.WaitAction(float)"/>, with a timer of its own.</summary>
    [PublicAPI] public Status WaitAction(float waitTime) => EventManager.WaitAction(ref timer, waitTime);

    /// <summary>Adds or removes graphs, or passes the event to <see cref="GraphTrigger"/>. Ignores events of unregistered graphs.</summary>
    public void EventListener(Component agent, eGraphEventType type, string? eventName, object? obj)
    {
        if (agent is not GraphOwner owner || !ownerList.ContainsKey(owner))
            return;
        if (type is eGraphEventType.Quest or eGraphEventType.VYR)
            EventManager.GraphEvent(owner, eventName ?? "", obj);
        if (type != eGraphEventType.Graph)
            return;
        if (eventName is nameof(eGraphActionEventType.Remove) or nameof(eGraphActionEventType.RemoveAdd))
            RemoveGraphBehaviour(owner);
        if (eventName is nameof(eGraphActionEventType.Add) or nameof(eGraphActionEventType.RemoveAdd))
            AddGraphBehaviour(obj as string, isOwnerDestroyWhenRemove: true, callBack: null);
    }

    static Graph? LoadGraph(string? path)
    {
        if (string.IsNullOrEmpty(path))
            return null;
        var asset = ResourceManager.GetAsset<GraphAsset>(resourceEvent + path);
        return asset != null ? asset.Instantiate(path) : null;
    }

    GraphOwner? OwnerOn(SceneObject go)
    {
        foreach (var (owner, _) in ownerList)
        {
            if (ReferenceEquals(owner.Object, go))
                return owner;
        }
        return null;
    }

    static void DestroyBehaviourTree(GraphOwner owner, bool ownerDestroy, Action? callBack)
    {
        callBack?.Invoke();
        Destroy(ownerDestroy ? owner.Object : owner);
    }
}
