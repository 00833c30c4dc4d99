using VYRShareLib;

namespace VYRClient;

/// <summary>Finds names by any part of them. Korean is compared by single letters, so that half a syllable or the initial consonants also find a name.</summary>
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
        // Without Korean letters, GetConsonants returns the name itself, which is already in the tree.
        if (consonants == keyword)
            return;
        for (var start = 0; start < consonants.Length; start++)
            Insert(consonants[start..], entry);
    }

    /// <summary>Finds entries with a key that begins with <paramref name="word"/>. Adds whole nodes, so the list may exceed <paramref name="maxCount"/>.</summary>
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

    /// <summary>Splits the Korean syllables of a keyword into letters, from <paramref name="start"/> on. Returns lower case, so that the search ignores case.</summary>
    static string SplitSyllables(string keyword, int start) => ConsonantsVowels.GetConsonantsVowels(keyword, start, keyword.Length).ToLowerInvariant();

    /// <summary>Returns the root of the subtree with all keys that begin with <paramref name="key"/>, or null.</summary>
    AutocomplateNode? FindNode(string key)
    {
        var node = tableRoot;
        while (node?.depth < key.Length)
        {
            // A leaf holds one whole key, which can be longer than the leaf's depth.
            if (node.childs is null)
                return node.keys?.StartsWith(key, StringComparison.Ordinal) == true ? node : null;
            node = node.childs.GetValueOrDefault(key[node.depth]);
        }
        return node;
    }

    /// <summary>
    /// Adds an entry below its key. A node holds one whole key. If a second key needs the same node, the longer keys move down: "ab" and "ac" move below
    /// "a", while "a" itself stays.
    /// </summary>
    void Insert(string key, AutocomplateObject entry)
    {
        key = key.ToLowerInvariant();
        var node = tableRoot;
        while (node.keys != key)
        {
            // The node holds a longer key. Move that key one level down, to make room for both.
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

    /// <summary>Moves a leaf's key to a new child, to make room for another key. The key must be longer than the leaf's depth.</summary>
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
