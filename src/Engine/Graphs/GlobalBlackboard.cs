namespace Engine;

/// <summary>Variables that every graph reaches as "$Board/name". A second board of a name is destroyed with its object.</summary>
public class GlobalBlackboard : Component
{
    static readonly Dictionary<string, GlobalBlackboard> All = [];

    /// <summary>The board's name. If empty, that of its object.</summary>
    public string board = "";
    public Blackboard variables = new();

    public static GlobalBlackboard? Find(string name) => All.TryGetValue(name, out var found) && found != null ? found : null;

    protected override void OnWake()
    {
        if (board.Length == 0)
            board = Name;
        if (Find(board) != null)
            Destroy(Object);
        else
            All[board] = this;
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(All.GetValueOrDefault(board), this))
            All.Remove(board);
    }
}
