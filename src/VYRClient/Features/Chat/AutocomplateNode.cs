namespace VYRClient;

/// <summary>A node of a search tree. A leaf may hold a key that is longer than its depth.</summary>
public class AutocomplateNode
{
    public static int autocomplateNodeCount { get; private set; }

    /// <summary>Number of letters on the path from the root to this node.</summary>
    public readonly int depth;
    public SortedList<char, AutocomplateNode>? childs;

    /// <summary>The complete key of the entries in <see cref="data"/>; null if the node has no entries.</summary>
    public string? keys;

    /// <summary>Entries with this key.</summary>
    public List<AutocomplateObject>? data;

    public AutocomplateNode(int depth)
    {
        this.depth = depth;
        autocomplateNodeCount++;
    }

    public AutocomplateNode GetOrAddChild(char letter)
    {
        childs ??= [];
        if (childs.TryGetValue(letter, out var known))
            return known;
        var child = new AutocomplateNode(depth + 1);
        childs.Add(letter, child);
        return child;
    }
}
