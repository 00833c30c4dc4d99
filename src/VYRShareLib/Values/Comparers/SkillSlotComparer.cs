/*
 * Compares skill slots by value and hashes them by their number.
 */
namespace VYRShareLib;

public sealed class SkillSlotComparer : IEqualityComparer<eSkillSlot>
{
    public bool Equals(eSkillSlot x, eSkillSlot y) => x == y;

    public int GetHashCode(eSkillSlot value) => (int)value;
}
