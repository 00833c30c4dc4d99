/*
 * Compares item grades by value and hashes them by their number.
 */
namespace VYRShareLib;

public sealed class ItemGradeComparer : IEqualityComparer<eItemGrade>
{
    public bool Equals(eItemGrade x, eItemGrade y) => x == y;

    public int GetHashCode(eItemGrade value) => (int)value;
}
