/*
 * Compares NPC types by value and hashes them by their number.
 */
namespace VYRShareLib;

public sealed class NPCTypeComparer : IEqualityComparer<eNPCType>
{
    public bool Equals(eNPCType x, eNPCType y) => x == y;

    public int GetHashCode(eNPCType value) => (int)value;
}
