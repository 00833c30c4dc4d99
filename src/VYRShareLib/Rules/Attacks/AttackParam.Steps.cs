namespace VYRShareLib;

public partial class AttackParam
{
    /// <summary>Returns one attack of the chain, or an empty step for all but normal attacks.</summary>
    public AttackStep GetStep(eActionType type) => type switch
    {
        eActionType.Attack1 => new(AtkIntervalTime1, AtkEndTime1, AtkApplyTime1, AtkApplyAddTime1, syncedAni1, projectile1, atkAddEffectID1),
        eActionType.Attack2 => new(AtkIntervalTime2, AtkEndTime2, AtkApplyTime2, AtkApplyAddTime2, syncedAni2, projectile2, atkAddEffectID2),
        eActionType.Attack3 => new(AtkIntervalTime3, AtkEndTime3, AtkApplyTime3, AtkApplyAddTime3, syncedAni3, projectile3, atkAddEffectID3),
        eActionType.Attack4 => new(AtkIntervalTime4, AtkEndTime4, AtkApplyTime4, AtkApplyAddTime4, syncedAni4, projectile4, atkAddEffectID4),
        eActionType.Attack5 => new(AtkIntervalTime5, AtkEndTime5, AtkApplyTime5, AtkApplyAddTime5, syncedAni5, projectile5, atkAddEffectID5),
        eActionType.Attack6 => new(AtkIntervalTime6, AtkEndTime6, AtkApplyTime6, AtkApplyAddTime6, syncedAni6, projectile6, atkAddEffectID6),
        eActionType.Attack7 => new(AtkIntervalTime7, AtkEndTime7, AtkApplyTime7, AtkApplyAddTime7, syncedAni7, projectile7, atkAddEffectID7),
        eActionType.Attack8 => new(AtkIntervalTime8, AtkEndTime8, AtkApplyTime8, AtkApplyAddTime8, syncedAni8, projectile8, atkAddEffectID8),
        _ => default,
    };
}
