using VYRShareLib;

namespace VYRClient;

/// <summary>Stores the player's learned skills, and those equipped in the five slots.</summary>
public partial class SkillManager : iContents
{
    /// <summary>The slots for equipped skills, in the order of the HUD's skill buttons.</summary>
    static readonly eSkillSlot[] HandSlots = [eSkillSlot.Attack, eSkillSlot.Defense, eSkillSlot.Special, eSkillSlot.Ultimate, eSkillSlot.Awaken];

    readonly List<Skill> listSkill = [];
    readonly List<Skill> _slotedSkills = [];
    SkillSlot? skillSlot;

    public static SkillManager instance => ContentsManager.Get<SkillManager>(eContentsType.Skill)!;

    /// <summary>The equipped skills; null until a character is selected.</summary>
    public SkillSlot? SkillSlot => skillSlot;

    /// <summary>Clears the skills of the previous character.</summary>
    public void Init()
    {
        listSkill.Clear();
        skillSlot = null;
        skillGainableReddots = [];
    }

    public void ResetSkill(List<Skill>? skills)
    {
        listSkill.Clear();
        if (skills is null)
            return;
        foreach (var skill in skills)
            AddSkill(skill);
        SortBySlot(listSkill);
    }

    /// <summary>Sets the equipped skills, with the cooldowns that the server has sent.</summary>
    public void SetSkillSlot(SkillSlot _skillSlot)
    {
        skillSlot = _skillSlot;
        // Copies each cooldown from the server to the field that counts down, such as fSkillCoolTime1.
        skillSlot.SetSkillCoolDown(eSkillSlot.Attack, skillSlot.skillCooldown1);
        skillSlot.SetSkillCoolDown(eSkillSlot.Defense, skillSlot.skillCooldown2);
        skillSlot.SetSkillCoolDown(eSkillSlot.Special, skillSlot.skillCooldown3);
        skillSlot.SetSkillCoolDown(eSkillSlot.Ultimate, skillSlot.skillCooldown4);
        skillSlot.SetSkillCoolDown(eSkillSlot.Awaken, skillSlot.skillCooldown5);
    }

    /// <summary>Adds a skill, unless the player has it at the same or a higher level.</summary>
    public void AddSkill(Skill? skill)
    {
        if (skill is null || listSkill.Contains(skill))
            return;
        if (GetSkill(skill.skillId) is { } known)
        {
            if (known.skillLevel >= skill.skillLevel)
                return;
            listSkill.Remove(known);
        }
        skill.skillSequence = RowOf(skill.skillId, skill.skillLevel); // the skill's table row
        listSkill.Add(skill);
    }

    public void RemoveSkill(int skillId)
    {
        if (GetSkill(skillId) is { } skill)
            listSkill.Remove(skill);
    }

    /// <summary>Raises a learned skill. The status effect of a passive skill changes at once.</summary>
    public void SkillLevelUP(int skillId, short skillLevel)
    {
        if (GetSkill(skillId) is not { } skill)
            return;
        var isPassive = IsPassive(skill);
        if (isPassive && skillLevel > 1)
            RemovePassive(skill);
        skill.skillLevel = skillLevel;
        skill.skillSequence = RowOf(skillId, skillLevel);
        if (isPassive)
            ApplyPassive(skill);
    }

    /// <summary>Requests to equip a learned skill in each empty slot.</summary>
    public void SkillAutoEquip()
    {
        foreach (var slot in HandSlots)
        {
            var isEmpty = skillSlot?.GetSkillSlotmId(slot) == 0;
            if (isEmpty && GetSkill_BySkillSlot(slot) is { } learned)
                ZonePacketHandler.SendSkillEquip(slot, learned.skillId);
        }
    }

    [PublicAPI] public List<Skill> GetSkillList() => listSkill;
    public Skill? GetSkill_ById(int skillId) => skillId == 0 ? null : GetSkill(skillId);
    public bool IsHaveSkill_BySkillId(int skillId) => GetSkill_ById(skillId) is not null;

    public Skill? GetSkill(int skillId)
    {
        foreach (var skill in listSkill)
        {
            if (skill.skillId == skillId)
                return skill;
        }
        return null;
    }

    /// <summary>Returns the skill that is equipped in the slot, or null.</summary>
    public Skill? GetSkill(eSkillSlot slot) => skillSlot is null ? null : GetSkill_ById(skillSlot.GetSkillSlotmId(slot));

    /// <summary>Returns the first learned skill for the slot, equipped or not.</summary>
    public Skill? GetSkill_BySkillSlot(eSkillSlot slot)
    {
        if (slot == eSkillSlot.None)
            return null;
        foreach (var skill in listSkill)
        {
            if (skill.skillSequence?.skillSlot == slot)
                return skill;
        }
        return null;
    }

    /// <summary>Returns the equipped skills. The list is valid until the next call.</summary>
    public List<Skill> GetSlottedSkill()
    {
        _slotedSkills.Clear();
        foreach (var slot in HandSlots)
        {
            if (GetSkill(slot) is { } skill)
                _slotedSkills.Add(skill);
        }
        return _slotedSkills;
    }

    public List<SkillSequence> GetSlottedSkillSequence() => [.. GetSlottedSkill().Select(skill => skill.skillSequence).OfType<SkillSequence>()];

    public IEnumerable<Skill> GetPassiveSkill() => listSkill.Where(IsPassive);

    [PublicAPI]
    public List<Skill> GetUserSkill(long charGuId)
    {
        var skills = listSkill.FindAll(skill => skill.charGuId == charGuId);
        SortBySlot(skills);
        return skills;
    }

    public bool IsEquipedSkill(int skillId)
    {
        if (GetSkill(skillId) is not { } skill)
            return false;
        var row = RowOf(skillId, skill.skillLevel);
        return row is { IsCanEquip: true } && skillSlot?.GetSkillSlotmId(row.skillSlot) == skillId;
    }

    [PublicAPI] public bool IsEquipedSkill_bySkillId(eSkillSlot slotId, int skillId) => GetSkill(slotId)?.skillId == skillId;

    internal static SkillSequence? RowOf(int skillId, int level) => DataManager.Instance.GetSkillData(skillId, (short)level);

    static void SortBySlot(List<Skill> skills) =>
        skills.Sort(static (a, b) => (a.skillSequence?.skillSlot ?? 0).CompareTo(b.skillSequence?.skillSlot ?? 0));

    static bool IsPassive(Skill skill) => skill.skillSequence is { skillType: eSkillType.Passive };

    static void ApplyPassive(Skill skill)
    {
        var own = ZonePlayer.OwnCharacter;
        if (own != null && skill.skillSequence is { units: [{ statusEffect: { } effect }, ..] })
            own.ApplyPassiveStatusEffect(effect);
    }

    static void RemovePassive(Skill skill)
    {
        var own = ZonePlayer.OwnCharacter;
        if (own != null && skill.skillSequence is { units: [{ statusEffect: { } effect }, ..] })
            own.RemovePassiveStatusEffect(effect);
    }
}
