/*
 * Compares ranking types by value and hashes them by their number.
 */
namespace VYRShareLib;

public sealed class RankingTypeComparer : IEqualityComparer<eRankingType>
{
    public bool Equals(eRankingType x, eRankingType y) => x == y;

    public int GetHashCode(eRankingType value) => (int)value;
}
