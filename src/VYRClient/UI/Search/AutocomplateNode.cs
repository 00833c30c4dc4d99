namespace VYRClient;

/// <summary>A node of a prefix tree (trie). A leaf's key can be longer than the leaf's depth.</summary>
public class AutocomplateNode
{
    public static int autocomplateNodeCount { get; private set; }

    /// <summary>Number of letters on the path from the root to this node.</summary>
    public readonly int depth;
    public SortedList<char, AutocomplateNode>? childs;

    /// <summary>The complete key of the entries in <see cref="data"/>; null if the node has no entries.</summary>
    public string? keys;

    /// <summary>Entries that are stored in this node; null if there are none.</summary>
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
