namespace AhoCorasick;

/// <summary>Finds many words in a text at once, in one pass. A word is any sequence; each brings its value.</summary>
public class Trie<T, TValue> where T : notnull
{
    readonly Node root = new(default, null);

    public void Add(IEnumerable<T> word, TValue value)
    {
        var node = root;
        foreach (var element in word)
        {
            var next = node[element];
            if (next == null)
            {
                next = new Node(element, node);
                node[element] = next;
            }
            node = next;
        }
        node.Values.Add(value);
    }

    /// <summary>Links each node to the longest other beginning that it ends with. Needed after the last word was added.</summary>
    public void Build()
    {
        var queue = new Queue<Node>([root]);
        while (queue.TryDequeue(out var node))
        {
            foreach (var child in node)
                queue.Enqueue(child);
            if (node.Parent == null)
            {
                node.Fail = root;
                continue;
            }
            var fail = node.Parent.Fail;
            while (fail![node.Word!] == null && fail != root)
                fail = fail.Fail;
            node.Fail = fail[node.Word!] ?? root;
            if (node.Fail == node)
                node.Fail = root;
        }
    }

    /// <summary>The value of every word at every place where it ends, longer words first.</summary>
    public IEnumerable<TValue> Find(IEnumerable<T> text)
    {
        var node = root;
        foreach (var element in text)
        {
            while (node[element] == null && node != root)
                node = node.Fail!;
            node = node[element] ?? root;
            for (var match = node; match != root; match = match.Fail!)
            {
                foreach (var value in match.Values)
                    yield return value;
            }
        }
    }

    /// <summary>The beginning of some words.</summary>
    public class Node(T? word, Node? parent) : IEnumerable<Node>
    {
        readonly Dictionary<T, Node> children = [];

        public T? Word => word;
        public Node? Parent => parent;
        public Node? Fail { get; set; }

        /// <summary>The values of the words that end here.</summary>
        public List<TValue> Values { get; } = [];

        public Node? this[T element]
        {
            get => children.GetValueOrDefault(element);
            set => children[element] = value!;
        }

        public override string ToString() => $"{word}";
        public IEnumerator<Node> GetEnumerator() => children.Values.GetEnumerator();
        System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();
    }
}

/// <summary>Finds texts, each of which is its own value.</summary>
public class Trie : Trie<char, string>
{
    public void Add(string word) => Add(word, word);
}
