/*
 * Holds the plain numbers of an item's stats, one property per stat, as the battleStat member of
 * ItemData. LoaderItem.Add gives an instance to equipment and to items with a race effect group,
 * and sets the member to null for the rest. ItemData.InitStat copies each property into a Stat
 * under its eStat key, so a new property also needs a line there. ItemData.GetStat keeps the Stat
 * it built, so later changes to these properties do not reach it.
 */
namespace VYRShareLib;

/// <summary>The stats that an item gives to its wearer.</summary>
[TableRecord]
public partial class ItemBattleStat
{
    [Index(1)] public virtual short STR { get; set; }
    [Index(2)] public virtual short DEX { get; set; }
    [Index(3)] public virtual short CON { get; set; }
    [Index(4)] public virtual short INT { get; set; }
    [Index(5)] public virtual short LUK { get; set; }
    /// <summary>
    /// A byte holds only 0 to 255, so this bonus cannot be negative, unlike the short stats.
    /// </summary>
    [Index(6)] public virtual byte hitRate { get; set; }
    [Index(7)] public virtual byte criRate { get; set; }
    [Index(8)] public virtual byte criDodRate { get; set; }
    [Index(9)] public virtual byte dodRate { get; set; }
    [Index(10)] public virtual short hDodRate { get; set; }
    [Index(11)] public virtual short dmg { get; set; }
    /// <summary>
    /// ItemData.GetDmgAvr adds the middle of dmgMin and dmgMax to dmg in whole numbers: dmg 10 with
    /// a range of 3 to 8 gives 10 + 11 / 2 = 15.
    /// </summary>
    [Index(12)] public virtual short dmgMin { get; set; }
    [Index(13)] public virtual short dmgMax { get; set; }
    [Index(14)] public virtual short criDmg { get; set; }
    [Index(15)] public virtual short pvpDmg { get; set; }
    [Index(16)] public virtual short armorPierceDmg { get; set; }
    [Index(17)] public virtual short def { get; set; }
    [Index(18)] public virtual short criDef { get; set; }
    [Index(19)] public virtual short hDef { get; set; }
    [Index(20)] public virtual short pvpDef { get; set; }
    [Index(21)] public virtual short moveSpeedPer { get; set; }
    [Index(22)] public virtual byte shockDmg { get; set; }
    [Index(23)] public virtual byte shockDef { get; set; }
    [Index(24)] public virtual short reduceDmg { get; set; }
    [Index(25)] public virtual short reduceSkillDmg { get; set; }
    [Index(26)] public virtual int maxHp { get; set; }
    [Index(27)] public virtual int HPRegen { get; set; }
    [Index(28)] public virtual short immuneBleed { get; set; }
    [Index(29)] public virtual short immunePoison { get; set; }
    [Index(30)] public virtual short immuneBurn { get; set; }
    [Index(31)] public virtual short immuneStun { get; set; }
    [Index(32)] public virtual short immuneHold { get; set; }
    [Index(33)] public virtual short decreaseBleed { get; set; }
    [Index(34)] public virtual short decreasePoison { get; set; }
    [Index(35)] public virtual short decreaseBurn { get; set; }
    [Index(36)] public virtual short decreaseStun { get; set; }
    [Index(37)] public virtual short decreaseHold { get; set; }
    [Index(38)] public virtual short attackRange { get; set; }
    /// <summary>
    /// InitStat stores this as eStat.AtkSpeedPer.
    /// </summary>
    [Index(39)] public virtual short attSpd { get; set; }
    [Index(40)] public virtual short dropRateBonusPer { get; set; }
    [Index(41)] public virtual short expBonusPer { get; set; }
    [Index(42)] public virtual short goldBonusPer { get; set; }
    [Index(43)] public virtual short potionRegen { get; set; }
    [Index(44)] public virtual short potionRegenPer { get; set; }
}
