/*
 * Describes in pairs of columns how the stats of a class feed its combat values. In each pair the
 * column ending in Stat selects an eStat, and the one ending in StatConst holds the factor for it.
 * The class calculates nothing itself, so code that uses a row must read both halves of a pair
 * together.
 */
namespace VYRShareLib;

/// <summary>For each combat value of a player class, the stat that raises it, and the factor.</summary>
[TableRecord]
public partial class StatConstantData
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1), RefersTo("BaseData.characterId")] public virtual int characterId { get; set; } // the player class
    [Index(2)] public virtual string? desc { get; set; }
    /// <summary>
    /// Selects a stat and is not an amount. The pairs from here to criDefStat follow the order of
    /// the columns dmg to criDef in PCStatData.
    /// </summary>
    [Index(3)] public virtual eStat dmgStat { get; set; }
    /// <summary>
    /// A float, so the factor can be a fraction, while the base stats in PCStatData are whole
    /// numbers.
    /// </summary>
    [Index(4)] public virtual float dmgStatConst { get; set; }
    [Index(5)] public virtual eStat hitRateStat { get; set; }
    [Index(6)] public virtual float hitRateStatConst { get; set; }
    [Index(7)] public virtual eStat defStat { get; set; }
    [Index(8)] public virtual float defStatConst { get; set; }
    [Index(9)] public virtual eStat dodRateStat { get; set; }
    [Index(10)] public virtual float dodRateStatConst { get; set; }
    [Index(11)] public virtual eStat HPStat { get; set; }
    [Index(12)] public virtual float HPStatConst { get; set; }
    [Index(13)] public virtual eStat skillReduceStat { get; set; }
    [Index(14)] public virtual float skillReduceStatConst { get; set; }
    [Index(15)] public virtual eStat HPRegenStat { get; set; }
    [Index(16)] public virtual float HPRegenStatConst { get; set; }
    [Index(17)] public virtual eStat criRateStat { get; set; }
    [Index(18)] public virtual float criRateStatConst { get; set; }
    [Index(19)] public virtual eStat criDmgStat { get; set; }
    [Index(20)] public virtual float criDmgStatConst { get; set; }
    [Index(21)] public virtual eStat criDodRateStat { get; set; }
    [Index(22)] public virtual float criDodRateStatConst { get; set; }
    [Index(23)] public virtual eStat criDefStat { get; set; }
    [Index(24)] public virtual float criDefStatConst { get; set; }
    /// <summary>
    /// Despite its name this is the selected stat, not a bonus for each point; the factor is in the
    /// next column. PCStatData has no base column for this value.
    /// </summary>
    [Index(25)] public virtual eStat dropRateBonusPerStat { get; set; }
    [Index(26)] public virtual float dropRateBonusPerStatConst { get; set; }
}
