namespace VYRShareLib;

/// <summary>A weekday of an event.</summary>
[WireEnum(727)]
public enum eDayofWeek
{
    None = -1,
    Sunday = 0,
    Monday = 1,
    Tuesday = 2,
    Wednesday = 3,
    Thursday = 4,
    Friday = 5,
    Saturday = 6,
    Everyday = 10,
}
