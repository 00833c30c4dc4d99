namespace AhoCorasick;

/// <summary>Finds many words in a text in one pass (Aho-Corasick). A word is a sequence of any elements, and has a value.</summary>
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

    /// <summary>Links each node to the node of its longest suffix. Must be called after the last word was added.</summary>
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
            var element = node.Word!; // despite its name, a single element
            var fail = node.Parent.Fail;
            while (fail![element] == null && fail != root)
                fail = fail.Fail;
            node.Fail = fail[element] ?? root;
            // The first element of a word finds itself below the root.
            if (node.Fail == node)
                node.Fail = root;
        }
    }

    /// <summary>Returns the values of all words found, once for each occurrence, ordered by the position at which they end. At the same position, longer words come first.</summary>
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

    /// <summary>A prefix of one or more words.</summary>
    public class Node(T? word, Node? parent) : IEnumerable<Node>
    {
        readonly Dictionary<T, Node> children = [];

        public T? Word => word;
        public Node? Parent => parent;
        public Node? Fail { get; set; }

        /// <summary>Values of the words that end at this node.</summary>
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

/// <summary>Finds many words in a text. The value of a word is the word itself.</summary>
public class Trie : Trie<char, string>
{
    public void Add(string word) => Add(word, word);
}
