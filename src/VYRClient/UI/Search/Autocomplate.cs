using VYRShareLib;

namespace VYRClient;

/// <summary>Finds names by any part, in Korean also by an incomplete syllable or the initial consonants.</summary>
public class Autocomplate
{
    AutocomplateNode tableRoot = new(depth: 0);

    public Autocomplate() { }
    public Autocomplate(List<AutocomplateObject> list) => AddData(list);

    public static string GetKeyword(string name) => string.Concat(name.Where(letter => letter is not (' ' or '[' or ']')));

    public void Init() => tableRoot = new(depth: 0);
    public void AddData(List<AutocomplateObject> list) => list.ForEach(AddData);

    public void AddData(AutocomplateObject entry)
    {
        var keyword = GetKeyword(entry.name);
        for (var start = 0; start < keyword.Length; start++)
            Insert(SplitSyllables(keyword, start), entry);
        var consonants = ConsonantsVowels.GetConsonants(keyword);
        // Skips a keyword that GetConsonants does not change, because the loop above has already added it.
        if (consonants == keyword)
            return;
        for (var start = 0; start < consonants.Length; start++)
            Insert(consonants[start..], entry);
    }

    /// <summary>Clears <paramref name="results"/>, then adds entries whose key begins with <paramref name="word"/>. May exceed <paramref name="maxCount"/>.</summary>
    public bool SearchWords(string word, List<AutocomplateObject> results, int maxCount)
    {
        results.Clear();
        if (FindNode(SplitSyllables(GetKeyword(word), start: 0)) is not { } found)
            return false;
        var open = new Stack<AutocomplateNode>([found]);
        while (results.Count < maxCount && open.TryPop(out var node))
        {
            results.AddRange(node.data ?? []);
            foreach (var child in node.childs?.Values ?? [])
                open.Push(child);
        }
        return results.Count > 0;
    }

    /// <summary>Finds entries with a key that begins with <paramref name="word"/>, and appends their names to <paramref name="names"/>.</summary>
    [PublicAPI]
    public bool SearchWords(string word, List<string> names, int maxCount)
    {
        VYRLog.Debug($"SearchWord: {word}");
        var results = new List<AutocomplateObject>();
        SearchWords(word, results, maxCount);
        names.AddRange(results.Select(entry => entry.name));
        return results.Count > 0;
    }

    /// <summary>Splits Korean syllables into letters, in lower case for a case-insensitive search.</summary>
    static string SplitSyllables(string keyword, int start) => ConsonantsVowels.GetConsonantsVowels(keyword, start, keyword.Length).ToLowerInvariant();

    /// <summary>Returns the root of the subtree with all keys that begin with <paramref name="key"/>, or null.</summary>
    AutocomplateNode? FindNode(string key)
    {
        var node = tableRoot;
        while (node?.depth < key.Length)
        {
            // A leaf has no children to follow, so compare its own key.
            if (node.childs is null)
                return node.keys?.StartsWith(key, StringComparison.Ordinal) == true ? node : null;
            node = node.childs.GetValueOrDefault(key[node.depth]);
        }
        return node;
    }

    /// <summary>Adds an entry. Creates only the tree levels that are needed to tell the keys apart.</summary>
    void Insert(string key, AutocomplateObject entry)
    {
        key = key.ToLowerInvariant();
        var node = tableRoot;
        while (node.keys != key)
        {
            // Moves this node's key one level down to make room for the new key.
            if (node.keys?.Length > node.depth)
                Branch(node);
            var isEmptyLeaf = node is { depth: > 0, keys: null, childs: null };
            if (isEmptyLeaf || node.depth == key.Length)
            {
                node.keys = key; // ends the loop
                node.data = [];
            }
            else
            {
                node = node.GetOrAddChild(key[node.depth]);
            }
        }
        node.data!.Add(entry);
    }

    /// <summary>Moves a leaf's key one level down. The key must be longer than the leaf's depth.</summary>
    static void Branch(AutocomplateNode leaf)
    {
        var key = leaf.keys!;
        var child = leaf.GetOrAddChild(key[leaf.depth]);
        child.keys = key;
        child.data = leaf.data;
        leaf.keys = null;
        leaf.data = null;
    }
}
