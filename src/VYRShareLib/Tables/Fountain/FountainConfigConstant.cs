/*
 * Holds the settings of the fountains as plain values, without logic of its own. Costs and rewards
 * come separately for gold and cash, and for blessing and throwing a coin. The Index numbers
 * identify the members in stored records, so changing one would make existing files yield the
 * wrong values.
 */
namespace VYRShareLib;

/// <summary>The costs and rewards of the wishing fountains.</summary>
[TableRecord]
public class FountainConfigConstant
{
    /// <summary>
    /// Numbering starts at 1. Slot 0 of the offset table therefore stays 0, which RecordBytes takes
    /// for a missing member.
    /// </summary>
    [Index(1)] public virtual long fountainBlessGoldAmount { get; set; }
    [Index(2)] public virtual long fountainCoinThrowGoldAmount { get; set; }
    [Index(3)] public virtual int fountainAccumulateGoldRate { get; set; } // percent
    [Index(4)] public virtual long fountainBlessCashAmount { get; set; }
    [Index(5)] public virtual long fountainCoinThrowCashAmount { get; set; }
    [Index(6)] public virtual int fountainAccumulateCashRate { get; set; } // percent
    [Index(7), RefersTo("StatusEffect.id")] public virtual int fountainCoinThrowGoldRewardSEId { get; set; }
    [Index(8), RefersTo("StatusEffect.id")] public virtual int fountainBlessGoldRewardSEId { get; set; }
    /// <summary>
    /// Holds an item id, unlike the other three rewards for blessing and coin throws, which are
    /// status effects.
    /// </summary>
    [Index(9), RefersTo("ItemData.itemId")] public virtual int fountainCoinThrowCashRewardItemId { get; set; }
    [Index(10), RefersTo("StatusEffect.id")] public virtual int fountainBlessCashRewardSEId { get; set; }
    [Index(11)] public virtual int fountainHistoryMaxCount { get; set; }
    [Index(12)] public virtual int fountainHistoryMaxDay { get; set; } // days
    [Index(13), RefersTo("EffectData.id")] public virtual int fountainItemRewardEffectId { get; set; }
    [Index(14), RefersTo("EffectData.id")] public virtual int fountainGoldRewardEffectId { get; set; }
    [Index(15), RefersTo("EffectData.id")] public virtual int fountainDiaRewardEffectId { get; set; }
    [Index(16)] public virtual int fountainDiaRewardItemGradeForItemGainEffect { get; set; } // the lowest eItemGrade that plays fountainDiaItemRewardEffectIDByItemGrade
    [Index(17), RefersTo("EffectData.id")] public virtual int fountainDiaItemRewardEffectIDByItemGrade { get; set; }
    /// <summary>
    /// A further member needs a new, higher index. Records written without it then read as zero
    /// there.
    /// </summary>
    [Index(18)] public virtual int fountainCashItemRewardNotice { get; set; }
}
