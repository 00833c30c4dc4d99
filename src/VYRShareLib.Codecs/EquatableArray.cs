/*
 * Wraps a copy of the items that equals another one with equal items in the same order.
 */
using System.Collections;

namespace VYRShareLib.Codecs;

/// <summary>A list with value equality, so that the compiler does not regenerate code for unchanged types.</summary>
public readonly struct EquatableArray<T>(IEnumerable<T> items) : IEquatable<EquatableArray<T>>, IEnumerable<T> where T : IEquatable<T>
{
    /// <summary>
    /// Null in a default value, which skips the constructor, as with Mistakes in CsvModel. The
    /// other members treat null as empty, but the indexer throws.
    /// </summary>
    readonly T[] items = items.ToArray();

    public int Count => items?.Length ?? 0;
    public T this[int index] => items[index];

    public bool Equals(EquatableArray<T> other) => (items ?? []).SequenceEqual(other.items ?? []);
    public override bool Equals(object? other) => other is EquatableArray<T> array && Equals(array);
    /// <summary>
    /// Depends on the order, as Equals does. No items give 17; one item with hash 5 gives 17 * 31 +
    /// 5 = 532.
    /// </summary>
    public override int GetHashCode() => (items ?? []).Aggregate(17, (hash, item) => unchecked(hash * 31 + item.GetHashCode()));
    public IEnumerator<T> GetEnumerator() => ((IEnumerable<T>)(items ?? [])).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
