/*
 * Compares character classes by value and hashes them by their number.
 */
namespace VYRShareLib;

public sealed class eCharacterClassTypeComparer : IEqualityComparer<eCharacterClassType>
{
    public bool Equals(eCharacterClassType x, eCharacterClassType y) => x == y;

    public int GetHashCode(eCharacterClassType value) => (int)value;
}
