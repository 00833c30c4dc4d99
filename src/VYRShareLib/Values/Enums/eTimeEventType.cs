/*
 * Covers schedules that repeat by period and those tied to a set time.
 */
namespace VYRShareLib;

/// <summary>How a schedule repeats.</summary>
public enum eTimeEventType
{
    None = 0,
    HourPeriod = 1,
    MinutePeriod = 2,
    AtTime = 3,
    AtDateTime = 4,
    Daily = 5,
    AtMinute = 6,
}
