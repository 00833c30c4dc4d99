namespace VYRClient;

/// <summary>A node of the tree of names. A leaf may hold a key that is longer than the way to it.</summary>
public class AutocomplateNode
{
    public static int autocomplateNodeCount { get; private set; }

    /// <summary>How many letters of a key lie above.</summary>
    public readonly int depth;
    public SortedList<char, AutocomplateNode>? childs;
    public string? keys;
    public List<AutocomplateObject>? data;

    public AutocomplateNode(int depth)
    {
        this.depth = depth;
        autocomplateNodeCount++;
    }

    /// <summary>The child under a letter; a new one if there is none.</summary>
    public AutocomplateNode Child(char letter)
    {
        childs ??= [];
        if (childs.TryGetValue(letter, out var known))
            return known;
        var child = new AutocomplateNode(depth + 1);
        childs.Add(letter, child);
        return child;
    }
}
