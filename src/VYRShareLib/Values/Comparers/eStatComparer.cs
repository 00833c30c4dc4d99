/*
 * Compares stats by value and hashes them by their number.
 */
namespace VYRShareLib;

public sealed class eStatComparer : IEqualityComparer<eStat>
{
    public bool Equals(eStat x, eStat y) => x == y;

    public int GetHashCode(eStat value) => (int)value;
}
