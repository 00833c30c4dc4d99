using VYRShareLib;

namespace VYRClient;

/// <summary>When the skills at hand can be used again.</summary>
public partial class SkillManager
{
    bool _cheatSkill;

    /// <summary>For developers: no skill has to wait.</summary>
    public bool CheatSkill
    {
        get => _cheatSkill;
        set
        {
            _cheatSkill = value;
            if (value)
                ResetSkillCoolTime();
        }
    }

    public void UpdateSkillCooldown(float delta)
    {
        if (skillSlot is not { } slots)
            return;
        if (slots.skillId1 != 0 && slots.fSkillCoolTime1 > 0)
            slots.fSkillCoolTime1 -= delta;
        if (slots.skillId2 != 0 && slots.fSkillCoolTime2 > 0)
            slots.fSkillCoolTime2 -= delta;
        if (slots.skillId3 != 0 && slots.fSkillCoolTime3 > 0)
            slots.fSkillCoolTime3 -= delta;
        if (slots.skillId4 != 0 && slots.fSkillCoolTime4 > 0)
            slots.fSkillCoolTime4 -= delta;
        if (slots.skillId5 != 0 && slots.fSkillCoolTime5 > 0)
            slots.fSkillCoolTime5 -= delta;
    }

    public virtual float GetRemainCoolTimeSec(eSkillSlot slot) => skillSlot is not { } slots || slots.GetSkillSlotmId(slot) == 0 ? 0 : MathF.Max(0, slot switch
    {
        eSkillSlot.Attack => slots.fSkillCoolTime1,
        eSkillSlot.Defense => slots.fSkillCoolTime2,
        eSkillSlot.Special => slots.fSkillCoolTime3,
        eSkillSlot.Ultimate => slots.fSkillCoolTime4,
        _ => slots.fSkillCoolTime5,
    });

    public virtual bool IsCoolTimeEndSec(eSkillSlot slot) => GetRemainCoolTimeSec(slot) <= 0;

    public void ResetSkillCoolTime()
    {
        foreach (var slot in HandSlots)
            skillSlot?.SetSkillCoolDown(slot, 0);
    }
}
