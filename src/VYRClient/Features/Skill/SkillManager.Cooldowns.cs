/*
 * Counts down the remaining seconds of the five skill slots and tells whether a slot is ready. The
 * numbers are kept in the shared skillSlot object, which SetSkillSlot fills; UpdateSkillCooldown
 * lowers them by the elapsed time, and the query methods only read them. Without a skillSlot, or
 * for an empty slot, the queries report 0 seconds, which counts as ready.
 */
using VYRShareLib;

namespace VYRClient;

// The cooldowns of the equipped skills.
public partial class SkillManager
{
    bool _cheatSkill;

    /// <summary>Whether skills have no cooldown, for developers. Setting it to true also ends the running cooldowns.</summary>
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
        slots.fSkillCoolTime1 = Left(slots.skillId1, slots.fSkillCoolTime1);
        slots.fSkillCoolTime2 = Left(slots.skillId2, slots.fSkillCoolTime2);
        slots.fSkillCoolTime3 = Left(slots.skillId3, slots.fSkillCoolTime3);
        slots.fSkillCoolTime4 = Left(slots.skillId4, slots.fSkillCoolTime4);
        slots.fSkillCoolTime5 = Left(slots.skillId5, slots.fSkillCoolTime5);

        // The last step can overshoot: 0.1 seconds left with a delta of 0.25 gives -0.15, and the
        // value then stays there. GetRemainCoolTimeSec raises such values to 0.
        float Left(int skillId, float seconds) => skillId != 0 && seconds > 0 ? seconds - delta : seconds;
    }

    public virtual float GetRemainCoolTimeSec(eSkillSlot slot)
    {
        if (skillSlot is not { } slots || slots.GetSkillSlotmId(slot) == 0)
            return 0;
        var seconds = slot switch
        {
            eSkillSlot.Attack => slots.fSkillCoolTime1,
            eSkillSlot.Defense => slots.fSkillCoolTime2,
            eSkillSlot.Special => slots.fSkillCoolTime3,
            eSkillSlot.Ultimate => slots.fSkillCoolTime4,
            _ => slots.fSkillCoolTime5,
        };
        return MathF.Max(0, seconds);
    }

    public virtual bool IsCoolTimeEndSec(eSkillSlot slot) => GetRemainCoolTimeSec(slot) <= 0;

    public void ResetSkillCoolTime()
    {
        foreach (var slot in HandSlots)
            skillSlot?.SetSkillCoolDown(slot, tEnableMs: 0);
    }
}
