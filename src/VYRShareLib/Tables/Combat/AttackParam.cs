/*
 * Describes the whole combo in one flat row, where the number at the end of a member's name tells
 * the attack it belongs to. Indexes 100 to 177 are grouped by attack, and those from 180 on by
 * kind of value, with one member for each attack. GetNormalAttackEffectId picks an effect by the
 * number of the attack and by whether the character is awakened. LoaderAttackParam holds the rows
 * of player models by ParamId.
 */
namespace VYRShareLib;

/// <summary>A model's combo of up to eight normal attacks, with times in milliseconds from the start of each. An end time of 0 ends the combo.</summary>
[TableRecord]
public partial class AttackParam
{
    /// <summary>
    /// Key of the row in LoaderAttackParam. It takes the first index of the first block, so the
    /// members of attack 1 sit one index higher than the pattern of the later attacks.
    /// </summary>
    [Index(100)] public virtual int ParamId { get; set; }
    /// <summary>
    /// Attack 1 takes indexes 101 to 108. As a short, a time can be at most 32767 milliseconds,
    /// almost 33 seconds.
    /// </summary>
    [Index(101)] public virtual short AtkIntervalTime1 { get; set; }
    [Index(102)] public virtual short AtkApplyTime1 { get; set; }
    [Index(103)] public virtual short AtkSkipTime1 { get; set; }
    [Index(104)] public virtual short AtkSkipTimeDue1 { get; set; }
    /// <summary>
    /// Counts from the start of this attack, not of the combo, so the times of attack 2 begin at 0
    /// again.
    /// </summary>
    [Index(105)] public virtual short AtkEndTime1 { get; set; }
    /// <summary>
    /// Besides serving Attack1, this is what GetNormalAttackEffectId returns for an action that is
    /// none of the eight attacks, so a change here shows there too.
    /// </summary>
    [Index(106), RefersTo("EffectData.id")] public virtual int atkEffectID1 { get; set; }
    /// <summary>
    /// Takes the place of atkEffectID1 when GetNormalAttackEffectId is asked for an awakened
    /// character.
    /// </summary>
    [Index(107), RefersTo("EffectData.id")] public virtual int atkEffectExID1 { get; set; }
    /// <summary>
    /// Unlike the effect ids, it has no RefersTo, so the declaration names no table for it.
    /// </summary>
    [Index(108)] public virtual int projectile1 { get; set; }
    /// <summary>
    /// From here on, attack n starts at index 100 + 10 * (n - 1), and its eight members keep the
    /// order of attack 1. Attack 2 thus takes 110 to 117, while 118 and 119 stay free.
    /// </summary>
    [Index(110)] public virtual short AtkIntervalTime2 { get; set; }
    [Index(111)] public virtual short AtkApplyTime2 { get; set; }
    [Index(112)] public virtual short AtkSkipTime2 { get; set; }
    [Index(113)] public virtual short AtkSkipTimeDue2 { get; set; }
    [Index(114)] public virtual short AtkEndTime2 { get; set; }
    [Index(115), RefersTo("EffectData.id")] public virtual int atkEffectID2 { get; set; }
    [Index(116), RefersTo("EffectData.id")] public virtual int atkEffectExID2 { get; set; }
    [Index(117)] public virtual int projectile2 { get; set; }
    [Index(120)] public virtual short AtkIntervalTime3 { get; set; }
    [Index(121)] public virtual short AtkApplyTime3 { get; set; }
    [Index(122)] public virtual short AtkSkipTime3 { get; set; }
    [Index(123)] public virtual short AtkSkipTimeDue3 { get; set; }
    /// <summary>
    /// Example of the pattern: the block of attack 3 starts at 120 and the end time is its fifth
    /// member, which gives 124.
    /// </summary>
    [Index(124)] public virtual short AtkEndTime3 { get; set; }
    [Index(125), RefersTo("EffectData.id")] public virtual int atkEffectID3 { get; set; }
    [Index(126), RefersTo("EffectData.id")] public virtual int atkEffectExID3 { get; set; }
    [Index(127)] public virtual int projectile3 { get; set; }
    [Index(130)] public virtual short AtkIntervalTime4 { get; set; }
    [Index(131)] public virtual short AtkApplyTime4 { get; set; }
    [Index(132)] public virtual short AtkSkipTime4 { get; set; }
    [Index(133)] public virtual short AtkSkipTimeDue4 { get; set; }
    /// <summary>
    /// With end times of 600, 700, 800 and then 0 here, the combo goes no further, and the values
    /// of attacks 5 to 8 don't matter.
    /// </summary>
    [Index(134)] public virtual short AtkEndTime4 { get; set; }
    [Index(135), RefersTo("EffectData.id")] public virtual int atkEffectID4 { get; set; }
    [Index(136), RefersTo("EffectData.id")] public virtual int atkEffectExID4 { get; set; }
    [Index(137)] public virtual int projectile4 { get; set; }
    [Index(140)] public virtual short AtkIntervalTime5 { get; set; }
    [Index(141)] public virtual short AtkApplyTime5 { get; set; }
    [Index(142)] public virtual short AtkSkipTime5 { get; set; }
    [Index(143)] public virtual short AtkSkipTimeDue5 { get; set; }
    [Index(144)] public virtual short AtkEndTime5 { get; set; }
    [Index(145), RefersTo("EffectData.id")] public virtual int atkEffectID5 { get; set; }
    [Index(146), RefersTo("EffectData.id")] public virtual int atkEffectExID5 { get; set; }
    [Index(147)] public virtual int projectile5 { get; set; }
    [Index(150)] public virtual short AtkIntervalTime6 { get; set; }
    [Index(151)] public virtual short AtkApplyTime6 { get; set; }
    [Index(152)] public virtual short AtkSkipTime6 { get; set; }
    [Index(153)] public virtual short AtkSkipTimeDue6 { get; set; }
    [Index(154)] public virtual short AtkEndTime6 { get; set; }
    /// <summary>
    /// This id and the next form a pair for the same attack, normal and awakened. Both must be
    /// filled for the right attack, because GetNormalAttackEffectId chooses by number alone and
    /// does not fall back from one to the other.
    /// </summary>
    [Index(155), RefersTo("EffectData.id")] public virtual int atkEffectID6 { get; set; }
    [Index(156), RefersTo("EffectData.id")] public virtual int atkEffectExID6 { get; set; }
    [Index(157)] public virtual int projectile6 { get; set; }
    [Index(160)] public virtual short AtkIntervalTime7 { get; set; }
    [Index(161)] public virtual short AtkApplyTime7 { get; set; }
    [Index(162)] public virtual short AtkSkipTime7 { get; set; }
    [Index(163)] public virtual short AtkSkipTimeDue7 { get; set; }
    [Index(164)] public virtual short AtkEndTime7 { get; set; }
    [Index(165), RefersTo("EffectData.id")] public virtual int atkEffectID7 { get; set; }
    [Index(166), RefersTo("EffectData.id")] public virtual int atkEffectExID7 { get; set; }
    [Index(167)] public virtual int projectile7 { get; set; }
    /// <summary>
    /// Last block, up to index 177. A ninth attack could not continue the pattern, because 180 is
    /// taken below, and it would also need its own case in GetNormalAttackEffectId.
    /// </summary>
    [Index(170)] public virtual short AtkIntervalTime8 { get; set; }
    [Index(171)] public virtual short AtkApplyTime8 { get; set; }
    [Index(172)] public virtual short AtkSkipTime8 { get; set; }
    [Index(173)] public virtual short AtkSkipTimeDue8 { get; set; }
    [Index(174)] public virtual short AtkEndTime8 { get; set; }
    [Index(175), RefersTo("EffectData.id")] public virtual int atkEffectID8 { get; set; }
    [Index(176), RefersTo("EffectData.id")] public virtual int atkEffectExID8 { get; set; }
    [Index(177)] public virtual int projectile8 { get; set; }
    /// <summary>
    /// From here on, the members are grouped by kind: the index is the first of the group plus n -
    /// 1, so attack 3 has 182.
    /// </summary>
    [Index(180)] public virtual short AtkApplyAddTime1 { get; set; }
    [Index(181)] public virtual short AtkApplyAddTime2 { get; set; }
    [Index(182)] public virtual short AtkApplyAddTime3 { get; set; }
    [Index(183)] public virtual short AtkApplyAddTime4 { get; set; }
    [Index(184)] public virtual short AtkApplyAddTime5 { get; set; }
    [Index(185)] public virtual short AtkApplyAddTime6 { get; set; }
    [Index(186)] public virtual short AtkApplyAddTime7 { get; set; }
    [Index(187)] public virtual short AtkApplyAddTime8 { get; set; }
    /// <summary>
    /// Follows the same order as the times above, so attack 5 has index 194.
    /// GetNormalAttackEffectId does not return these effects.
    /// </summary>
    [Index(190), RefersTo("EffectData.id")] public virtual int atkAddEffectID1 { get; set; }
    [Index(191), RefersTo("EffectData.id")] public virtual int atkAddEffectID2 { get; set; }
    [Index(192), RefersTo("EffectData.id")] public virtual int atkAddEffectID3 { get; set; }
    [Index(193), RefersTo("EffectData.id")] public virtual int atkAddEffectID4 { get; set; }
    [Index(194), RefersTo("EffectData.id")] public virtual int atkAddEffectID5 { get; set; }
    [Index(195), RefersTo("EffectData.id")] public virtual int atkAddEffectID6 { get; set; }
    [Index(196), RefersTo("EffectData.id")] public virtual int atkAddEffectID7 { get; set; }
    [Index(197), RefersTo("EffectData.id")] public virtual int atkAddEffectID8 { get; set; }
    /// <summary>
    /// One flag for each attack, at 200 to 207.
    /// </summary>
    [Index(200)] public virtual bool syncedAni1 { get; set; }
    [Index(201)] public virtual bool syncedAni2 { get; set; }
    [Index(202)] public virtual bool syncedAni3 { get; set; }
    [Index(203)] public virtual bool syncedAni4 { get; set; }
    [Index(204)] public virtual bool syncedAni5 { get; set; }
    [Index(205)] public virtual bool syncedAni6 { get; set; }
    [Index(206)] public virtual bool syncedAni7 { get; set; }
    [Index(207)] public virtual bool syncedAni8 { get; set; }
    /// <summary>
    /// One link for each attack, at 250 to 257. It is a plain number without RefersTo, like the
    /// projectiles.
    /// </summary>
    [Index(250)] public virtual int ScopeLink1 { get; set; }
    [Index(251)] public virtual int ScopeLink2 { get; set; }
    [Index(252)] public virtual int ScopeLink3 { get; set; }
    [Index(253)] public virtual int ScopeLink4 { get; set; }
    [Index(254)] public virtual int ScopeLink5 { get; set; }
    [Index(255)] public virtual int ScopeLink6 { get; set; }
    [Index(256)] public virtual int ScopeLink7 { get; set; }
    [Index(257)] public virtual int ScopeLink8 { get; set; }
    /// <summary>
    /// One value for each attack, at 260 to 267, so attack 8 ends the row's indexes.
    /// </summary>
    [Index(260)] public virtual int CheckAtk1 { get; set; }
    [Index(261)] public virtual int CheckAtk2 { get; set; }
    [Index(262)] public virtual int CheckAtk3 { get; set; }
    [Index(263)] public virtual int CheckAtk4 { get; set; }
    [Index(264)] public virtual int CheckAtk5 { get; set; }
    [Index(265)] public virtual int CheckAtk6 { get; set; }
    [Index(266)] public virtual int CheckAtk7 { get; set; }
    [Index(267)] public virtual int CheckAtk8 { get; set; }

    /// <summary>Returns the effect that a normal attack shows with its first hit. Falls back to Attack1 for other actions.</summary>
    public int GetNormalAttackEffectId(eActionType type, bool awaken) => type switch
    {
        eActionType.Attack1 => awaken ? atkEffectExID1 : atkEffectID1,
        eActionType.Attack2 => awaken ? atkEffectExID2 : atkEffectID2,
        eActionType.Attack3 => awaken ? atkEffectExID3 : atkEffectID3,
        eActionType.Attack4 => awaken ? atkEffectExID4 : atkEffectID4,
        eActionType.Attack5 => awaken ? atkEffectExID5 : atkEffectID5,
        eActionType.Attack6 => awaken ? atkEffectExID6 : atkEffectID6,
        eActionType.Attack7 => awaken ? atkEffectExID7 : atkEffectID7,
        eActionType.Attack8 => awaken ? atkEffectExID8 : atkEffectID8,
        _ => atkEffectID1,
    };
}
