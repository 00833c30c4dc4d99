namespace VYRShareLib;

public static class EventDataHelper
{
    public const short AllWeekDayOfWeek = 0;

    /// <param name="checkerDayOfWeek">1 for Sunday to 7 for Saturday, or 0 for every day: a number, no mask</param>
    [PublicAPI]
    public static bool IsMatchDayOfWeek(DayOfWeek targetDayOfWeek, short checkerDayOfWeek) =>
        checkerDayOfWeek == AllWeekDayOfWeek || (int)targetDayOfWeek + 1 == checkerDayOfWeek;
}
