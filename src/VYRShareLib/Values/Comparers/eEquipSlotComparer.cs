/*
 * Compares equipment slots by value and hashes them by their number.
 */
namespace VYRShareLib;

public sealed class eEquipSlotComparer : IEqualityComparer<eEquipSlot>
{
    public bool Equals(eEquipSlot x, eEquipSlot y) => x == y;

    public int GetHashCode(eEquipSlot value) => (int)value;
}
