namespace VYRShareLib;

public delegate void SkillHandler(int skillId);

public delegate void SkillRemoveHandler(int skillId);

public delegate void SkillSetHandler(int skillId, long tEnableMs);

/// <summary>The skills in a character's slots Attack, Defense, Special, Ultimate and Awaken. Other slots are not part of the record.</summary>
[WireRecord(94)]
public partial class SkillSlot
{
    [Wire(1)] public virtual long charGuId { get; set; }
    [Wire(2)] public virtual int skillId1 { get; set; }
    [Wire(3)] public virtual long skillCooldown1 { get; set; } // whole seconds, as last set
    [Wire(4)] public virtual int skillId2 { get; set; }
    [Wire(5)] public virtual long skillCooldown2 { get; set; }
    [Wire(6)] public virtual int skillId3 { get; set; }
    [Wire(7)] public virtual long skillCooldown3 { get; set; }
    [Wire(8)] public virtual int skillId4 { get; set; }
    [Wire(9)] public virtual long skillCooldown4 { get; set; }
    [Wire(10)] public virtual int skillId5 { get; set; }
    [Wire(11)] public virtual long skillCooldown5 { get; set; }
    public virtual float fSkillCoolTime1 { get; set; } // seconds left, counted down
    public virtual float fSkillCoolTime2 { get; set; }
    public virtual float fSkillCoolTime3 { get; set; }
    public virtual float fSkillCoolTime4 { get; set; }
    public virtual float fSkillCoolTime5 { get; set; }

    public event SkillRemoveHandler? OnSkillRemove;
    public event SkillSetHandler? OnSkillSet;

    /// <summary>Returns the skill in the slot, 0 for none.</summary>
    public virtual int GetSkillSlotmId(eSkillSlot index) => index switch
    {
        eSkillSlot.Attack => skillId1,
        eSkillSlot.Defense => skillId2,
        eSkillSlot.Special => skillId3,
        eSkillSlot.Ultimate => skillId4,
        eSkillSlot.Awaken => skillId5,
        _ => 0,
    };

    /// <summary>Sets both cooldown members of a slot. The client counts down only the one with the prefix "f".</summary>
    /// <param name="tEnableMs">Remaining time in seconds, despite its name.</param>
    public virtual void SetSkillCoolDown(eSkillSlot index, long tEnableMs)
    {
        switch (index)
        {
            case eSkillSlot.Attack:
                skillCooldown1 = tEnableMs;
                fSkillCoolTime1 = tEnableMs;
                break;
            case eSkillSlot.Defense:
                skillCooldown2 = tEnableMs;
                fSkillCoolTime2 = tEnableMs;
                break;
            case eSkillSlot.Special:
                skillCooldown3 = tEnableMs;
                fSkillCoolTime3 = tEnableMs;
                break;
            case eSkillSlot.Ultimate:
                skillCooldown4 = tEnableMs;
                fSkillCoolTime4 = tEnableMs;
                break;
            case eSkillSlot.Awaken:
                skillCooldown5 = tEnableMs;
                fSkillCoolTime5 = tEnableMs;
                break;
        }
    }

    /// <summary>Raises the events for a skill that replaces another one. An id of 0 means none.</summary>
    public virtual void SetSkillSlot(int beforeSkillId, int newSkillId, long enableTimeMs)
    {
        if (beforeSkillId != 0)
            OnSkillRemove?.Invoke(beforeSkillId);
        if (newSkillId != 0)
            OnSkillSet?.Invoke(newSkillId, enableTimeMs);
    }

    /// <summary>Puts a skill into the slot, 0 to empty it. False if the slot is not part of the record.</summary>
    public virtual bool SetSkillSlot(eSkillSlot slot, int skillId, long enableTimeMs)
    {
        if (slot is not ((>= eSkillSlot.Attack and <= eSkillSlot.Ultimate) or eSkillSlot.Awaken))
            return false;
        // This overload only raises OnSkillRemove and OnSkillSet. The slot changes below.
        SetSkillSlot(beforeSkillId: GetSkillSlotmId(slot), newSkillId: skillId, enableTimeMs);
        switch (slot)
        {
            case eSkillSlot.Attack: skillId1 = skillId; break;
            case eSkillSlot.Defense: skillId2 = skillId; break;
            case eSkillSlot.Special: skillId3 = skillId; break;
            case eSkillSlot.Ultimate: skillId4 = skillId; break;
            case eSkillSlot.Awaken: skillId5 = skillId; break;
        }
        return true;
    }
}
