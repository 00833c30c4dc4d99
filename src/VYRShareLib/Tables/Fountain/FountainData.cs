namespace VYRShareLib;

/// <summary>A grade of a fountain, with its effect and rewards. The money in the fountain decides the grade.</summary>
[TableRecord]
public class FountainData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual eFountainType type { get; set; }
    [Index(2)] public virtual int grade { get; set; }
    [Index(3)] public virtual long accumulateCurrency { get; set; } // the highest amount of this grade
    [Index(4)] public virtual int currencyRewardProb { get; set; } // in 1/10000
    [Index(5)] public virtual int itemRewardProb { get; set; } // in 1/10000
    [Index(6), RefersTo("FountainItemRewardData.groupId")] public virtual int itemRewardGroupId { get; set; }
    [Index(7)] public virtual int buffRewardProb { get; set; } // in 1/10000
    [Index(8), RefersTo("ServerEventData.Id")] public virtual int buffEventId { get; set; }
    [Index(9), RefersTo("EffectData.id")] public virtual int effectId { get; set; }
    [Index(10), TextKey] public virtual string? currencyRewardLocalizationKey { get; set; }
    [Index(11), TextKey] public virtual string? itemRewardLocalizationKey { get; set; }
    [Index(12), TextKey] public virtual string? buffRewardLocalizationKey { get; set; }
    [Index(13), TextKey] public virtual string? maxGradeLocalizationKey { get; set; }
}
