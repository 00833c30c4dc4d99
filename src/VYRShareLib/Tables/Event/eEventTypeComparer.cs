/*
 * Compares event types by value and hashes them as their integers.
 */
namespace VYRShareLib;

public sealed class eEventTypeComparer : IEqualityComparer<eEventType>
{
    public bool Equals(eEventType x, eEventType y) => x == y;
    public int GetHashCode(eEventType obj) => (int)obj;
}
