/*
 * Carries the combat numbers of one fighter as plain table columns, without any logic.
 * LoaderCharBaseStat fills a record for each monster and NPC, while player classes and field
 * objects have none, so readers must expect a null Battle in CharacterStatData.
 */
namespace VYRShareLib;

/// <summary>Combat values of a monster or NPC. All become stats, except for HPMaxPer, disableBattleCount and statusEffectImmune.</summary>
[TableRecord]
public partial class BattleData
{
    [Index(1)] public virtual int hitRate { get; set; }
    /// <summary>
    /// Check logs a warning if this is 0 or less, or if dmgMax is below it. A fixed damage of 5 to
    /// 5 passes, 10 to 5 does not.
    /// </summary>
    [Index(2)] public virtual int dmgMin { get; set; }
    [Index(3)] public virtual int dmgMax { get; set; }
    [Index(4)] public virtual int dodRate { get; set; }
    [Index(5)] public virtual int def { get; set; }
    [Index(6)] public virtual int criRate { get; set; } // percent
    [Index(7)] public virtual int criDmg { get; set; }
    [Index(8)] public virtual int HPRegen { get; set; }
    [Index(9)] public virtual int HPMax { get; set; }
    [Index(10)] public virtual int HPMaxPer { get; set; } // not a stat
    [Index(11)] public virtual short shockDmg { get; set; }
    [Index(12)] public virtual short shockDef { get; set; }
    [Index(13)] public virtual short atkSpdPer { get; set; }
    [Index(14)] public virtual byte disableBattleCount { get; set; } // above 0 the character takes no part in fights
    /// <summary>
    /// IsStatusEffectImmune compares with exactly 1, so a value of 2 would count as not immune.
    /// </summary>
    [Index(15)] public virtual byte statusEffectImmune { get; set; } // 1 is immune
    [Index(16)] public virtual short immuneBleed { get; set; }
    [Index(17)] public virtual short immunePoison { get; set; }
    [Index(18)] public virtual short immuneBurn { get; set; }
    [Index(19)] public virtual short immuneStun { get; set; }
    [Index(20)] public virtual short immuneHold { get; set; }
    [Index(21)] public virtual short decreaseBleed { get; set; }
    [Index(22)] public virtual short decreasePoison { get; set; }
    [Index(23)] public virtual short decreaseBurn { get; set; }
    [Index(24)] public virtual short decreaseStun { get; set; }
    [Index(25)] public virtual short decreaseHold { get; set; }
    [Index(26)] public virtual short armorPierceDmg { get; set; }
}
