/*
 * Gives each day the bit 1 << n, counting n from Sunday as 0: Wednesday is 1 << 3 = 8.
 */
namespace VYRShareLib;

/// <summary>A set of weekdays.</summary>
[Flags]
public enum eDayOfWeekFlag
{
    None = 0,
    Sunday = 1,
    Monday = 2,
    Tuesday = 4,
    Wednesday = 8,
    Thursday = 16,
    Friday = 32,
    Saturday = 64,
}
