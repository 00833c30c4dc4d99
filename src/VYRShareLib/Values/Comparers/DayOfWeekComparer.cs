/*
 * Compares days for hashed collections; the hash is the day's number, Sunday 0.
 */
namespace VYRShareLib;

public sealed class DayOfWeekComparer : IEqualityComparer<DayOfWeek>
{
    public bool Equals(DayOfWeek x, DayOfWeek y) => x == y;

    public int GetHashCode(DayOfWeek value) => (int)value;
}
