namespace VYRShareLib;

// Classifies and converts values of the shared enumerations.
public static partial class VYRLibExtensions
{
    /// <summary>Returns the flags, with the flag of the character value that depends on <paramref name="stat"/> added.</summary>
    public static eDirtyFlag SetDirty(this eDirtyFlag dirtyFlag, eStat stat) => stat switch
    {
        eStat.MoveSpeedPer => dirtyFlag | eDirtyFlag.MoveSpeed,
        eStat.HpMax or eStat.HPMaxPer => dirtyFlag | eDirtyFlag.MaxHP,
        eStat.AtkSpeedPer => dirtyFlag | eDirtyFlag.AttackSpeed,
        _ => dirtyFlag,
    };

    public static bool IsDamageType(this eActionResultType type) =>
        type is eActionResultType.NormalAttack or eActionResultType.SkillDamage or eActionResultType.DOT or eActionResultType.ItemDamage;

    [PublicAPI]
    public static bool IsHealType(this eActionResultType type) =>
        type is eActionResultType.SkillHeal or eActionResultType.ItemHeal or eActionResultType.DOTHeal;

    public static bool IsSlotSkill(this eSkillSlot slot) => slot is (>= eSkillSlot.Attack and <= eSkillSlot.Ultimate) or eSkillSlot.Awaken;

    /// <summary>Gets the first animation of the slot's skill. False, with <see cref="eAniTrigger.__MAX__"/>, if the slot has none.</summary>
    public static bool ConvertSlotToAni(this eSkillSlot slot, out eAniTrigger trigger)
    {
        trigger = slot switch
        {
            eSkillSlot.Attack => eAniTrigger.Skill1_1,
            eSkillSlot.Defense => eAniTrigger.Skill2_1,
            eSkillSlot.Special => eAniTrigger.Skill3_1,
            eSkillSlot.Ultimate => eAniTrigger.Skill4_1,
            eSkillSlot.Awaken => eAniTrigger.Skill5_1,
            _ => eAniTrigger.__MAX__,
        };
        return trigger != eAniTrigger.__MAX__;
    }

    public static bool IsNormalAttackTrigger(this eAniTrigger trigger) => trigger is >= eAniTrigger.Attack1 and <= eAniTrigger.Attack8;

    public static bool IsNormalAttackAction(this eActionType action) => action is >= eActionType.Attack1 and <= eActionType.Attack8;

    public static bool IsOK(this ePathfindResult result) => result is ePathfindResult.Modify or ePathfindResult.Success;
}
