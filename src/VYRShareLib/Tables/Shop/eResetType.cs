namespace VYRShareLib;

/// <summary>Interval at which a count is reset.</summary>
public enum eResetType
{
    None = 0,
    DailyReset = 1,
    WeeklyReset = 2,
    MonthlyReset = 3,
    StartDateReset = 4,
}
