/*
 * Compares fountain types by value and hashes them by their number.
 */
namespace VYRShareLib;

public sealed class eFountainTypeComparer : IEqualityComparer<eFountainType>
{
    public bool Equals(eFountainType x, eFountainType y) => x == y;

    public int GetHashCode(eFountainType value) => (int)value;
}
