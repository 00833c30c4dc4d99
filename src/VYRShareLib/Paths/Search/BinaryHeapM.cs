namespace VYRShareLib.Pathfinding;

/// <summary>The open list of a search: a heap with the cheapest node at the root. Each entry has four children, which keeps the heap flat.</summary>
public class BinaryHeapM(int capacity)
{
    const int Children = 4, MaxLength = 1 << 18;
    const float growthFactor = 2f;

    Tuple[] binaryHeap = new Tuple[capacity];

    public int numberOfItems { get; private set; }

    public void Clear() => numberOfItems = 0;

    public void Add(PathNode node)
    {
        ArgumentNullException.ThrowIfNull(node);
        if (numberOfItems == binaryHeap.Length)
            Grow();
        var heap = binaryHeap;
        var at = numberOfItems;
        numberOfItems++;
        var f = node.F;
        while (at > 0)
        {
            var parent = (at - 1) / Children;
            if (f > heap[parent].F || (f == heap[parent].F && node.g <= heap[parent].node.g))
                break;
            heap[at] = heap[parent];
            at = parent;
        }
        heap[at] = new Tuple(f, node);
    }

    public PathNode Remove()
    {
        var heap = binaryHeap;
        var first = heap[0].node;
        // The last entry takes the place of the root and sinks until no child is cheaper.
        numberOfItems--;
        var count = numberOfItems;
        var sinking = heap[count];
        var at = 0;
        while (true)
        {
            var best = at;
            var least = sinking;
            var firstChild = at * Children + 1;
            var end = Math.Min(firstChild + Children, count);
            for (var child = firstChild; child < end; child++)
            {
                if (heap[child].F < least.F || (heap[child].F == least.F && heap[child].node.g < least.node.g))
                {
                    best = child;
                    least = heap[child];
                }
            }
            if (best == at)
                break;
            heap[at] = least;
            at = best;
        }
        heap[at] = sinking;
        return first;
    }

    void Grow()
    {
        var length = Math.Max(binaryHeap.Length + 4, (int)MathF.Round(binaryHeap.Length * growthFactor));
        if (length > MaxLength)
        {
            throw new InvalidOperationException("Binary Heap Size really large (2^18). A heap size this large is probably the cause of pathfinding "
                + "running in an infinite loop.  Remove this check (in BinaryHeap.cs) if you are sure that it is not caused by a bug");
        }
        Array.Resize(ref binaryHeap, length);
    }

    /// <summary>An open node with the cost that it had when it was added.</summary>
    readonly struct Tuple(uint f, PathNode node)
    {
        public readonly uint F = f;
        public readonly PathNode node = node;
    }
}
