namespace VYRShareLib;

// The chain of normal attacks and its times.
public partial class CharacterAi
{
    public const int NormalAttackCountMax = 8;

    /// <summary>Pause after which the chain starts again at its first attack.</summary>
    const float ChainSeconds = 3;

    public readonly AttackTimeSet?[] AttackTimeList = new AttackTimeSet?[NormalAttackCountMax];

    /// <summary>The last normal attack.</summary>
    public eActionType normalAttackType = eActionType.Attack1;

    /// <summary>Time of the last normal attack, in seconds of the caller's clock.</summary>
    public float lastNormalAttackTime;

    /// <summary>Whether the main weapon has attacks of its own.</summary>
    public bool IsExtendWeapon;

    AttackParam AttackRow => modelData.GetAttackParam(IsExtendWeapon);

    /// <param name="isWeaponEx">Whether the main weapon has attacks of its own.</param>
    public void InitAttackTimeSet(bool isWeaponEx)
    {
        for (var i = 0; i < NormalAttackCountMax; i++)
        {
            var attack = (eActionType)((int)eActionType.Attack1 + i);
            var times = AttackTimeList[i] ??= new AttackTimeSet();
            times.Reset(Row, attack, isWeaponEx);
        }
    }

    public void SetWeaponAttackInfo(bool bExtend)
    {
        IsExtendWeapon = bExtend;
        InitAttackTimeSet(bExtend);
        CalcAttackTimeSet(character.attackRatePer);
    }

    public bool GetInitExtendWeapon() =>
        character.weaponMainId != 0 && DataManager.Instance.GetItemData(character.weaponMainId)?.IsExtendWeapon() == true;

    /// <summary>Sets the attack speed in per cent. False if it is unchanged.</summary>
    public bool SetAttackRate(int attRatePer)
    {
        if (character.attackRatePer == (short)attRatePer)
            return false;
        character.attackRatePer = (short)attRatePer;
        CalcAttackTimeSet(attRatePer);
        return true;
    }

    public void CalcAttackTimeSet(int attRatePer)
    {
        foreach (var step in AttackTimeList)
            step?.Calc((short)attRatePer);
    }

    /// <summary>Falls back to Attack1 for all but normal attacks.</summary>
    public AttackTimeSet GetAttackTimeSet(eActionType type) => AttackTimeList[type.IsNormalAttackAction() ? type - eActionType.Attack1 : 0]!;

    public int AtkIntervalTime(eActionType type) => GetAttackTimeSet(type).calcInterval;
    public int AtkEndTime(eActionType type) => GetAttackTimeSet(type).calcEnd;
    public int AtkApplyTime(eActionType type) => GetAttackTimeSet(type).calcApply;
    public int AtkApplyAddTime(eActionType type) => GetAttackTimeSet(type).calcApplyAdd;
    public float AtkIntervalTimeF(eActionType type) => AtkIntervalTime(type) * 0.001f;
    public float AtkEndTimeF(eActionType type) => AtkEndTime(type) * 0.001f;
    public float AtkApplyTimeF(eActionType type) => AtkApplyTime(type) * 0.001f;
    public float AtkApplyAddTimeF(eActionType type) => AtkApplyAddTime(type) * 0.001f;
    public float AtkAniSpeed(eActionType type) => GetAttackTimeSet(type).aniSpeed;

    /// <summary>Returns the next attack of the chain, or its first one after its end or a pause.</summary>
    public eActionType DecideNormalAttackType(float curTime)
    {
        normalAttackType++;
        var hasPaused = curTime - lastNormalAttackTime > ChainSeconds;
        if (hasPaused || !IsValidNormalAttack(normalAttackType))
            normalAttackType = eActionType.Attack1;
        lastNormalAttackTime = curTime;
        return normalAttackType;
    }

    public bool IsValidNormalAttack(eActionType type) => type.IsNormalAttackAction() && AttackRow.GetStep(type).End > 0;

    public int GetProjectileEffectID(eActionType type) => AttackRow.GetStep(type).Projectile;

    /// <param name="applyIndex">0 for the attack itself, above 0 for its second hit.</param>
    public static int GetAniEffectID(AttackParam? param, eActionType type, int applyIndex, bool awaken)
    {
        if (param == null || !type.IsNormalAttackAction())
            return 0;
        return applyIndex == 0 ? param.GetNormalAttackEffectId(type, awaken) : param.GetStep(type).AddEffect;
    }

    public int GetAniEffectID(eActionType type) => GetAniEffectID(AttackRow, type, applyIndex: 0, IsAwakenClass());

    /// <summary>Returns the factor by which the character's attack speed changes the speed of a skill.</summary>
    /// <param name="rate">Fraction of the attack speed that applies to the skill.</param>
    public float GetSkillSpeedRate(float rate)
    {
        var faster = MathF.Abs(character.attackRatePer * rate) * 0.01f + 1;
        return character.attackRatePer < 0 ? 1 / faster : faster;
    }
}
