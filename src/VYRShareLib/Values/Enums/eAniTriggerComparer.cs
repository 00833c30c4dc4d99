/*
 * Compares two triggers by value and hashes each to its own number, so equal triggers share a
 * hash.
 */
namespace VYRShareLib;

public sealed class eAniTriggerComparer : IEqualityComparer<eAniTrigger>
{
    public bool Equals(eAniTrigger x, eAniTrigger y) => x == y;
    public int GetHashCode(eAniTrigger obj) => (int)obj;
}
