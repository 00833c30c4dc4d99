namespace VYRShareLib;

/// <summary>The weekly siege times of a castle, as the siege window shows them.</summary>
[TableRecord]
public partial class SiegeUIValue
{
    [Index(0), RefersTo("SiegeWarfareTable.Id")] public virtual int castleId { get; set; }
    [Index(1)] public virtual int bidHour { get; set; }
    [Index(2)] public virtual int bidMinute { get; set; }
    [Index(3)] public virtual int bidendMinute { get; set; } // duration in minutes
    [Index(4)] public virtual int siegeHour { get; set; }
    [Index(5)] public virtual int siegeMinute { get; set; }
    [Index(6)] public virtual int siegeEndMinute { get; set; } // duration in minutes
    [Index(7)] public virtual short dayOfWeek { get; set; } // 1 for Sunday to 7 for Saturday
}
