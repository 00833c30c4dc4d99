using Engine;
using VYRShareLib;

namespace VYRClient;

// The skills of the player's class, and the requirements to learn them.
public partial class SkillManager
{
    /// <summary>Why a skill cannot be learned or raised. AutoGain: the skill comes with the character's level.</summary>
    public enum eSkillGainErrType { None, SP_Lack, Level_Lack, Item_Lack, NoMore, AutoGain }

    static UserCharacter? Current => AccountInfo.Instance.GetCurrentCharaceter();
    static CharacterStatData? CurrentRow => Current is { } character ? DataManager.Instance.GetCharacterStatData(character.characterId) : null;

    /// <summary>Returns the rows of all skill levels of a class, with the awakening skills last.</summary>
    public List<DefaultSkillGroup> GetAllSkillGroup(CharacterStatData userData) =>
        [.. GroupOf(userData.GetSkillGroup()), .. GroupOf(userData.GetSkillGroupEx())];

    static List<DefaultSkillGroup> GroupOf(int id) => DataManager.Instance.loaderSkillGroup.GetUserDefaultSkillGroup(id);

    /// <summary>Rows of all skill levels of the current character's class.</summary>
    public List<DefaultSkillGroup> AllGroups => CurrentRow is { } row ? GetAllSkillGroup(row) : [];

    DefaultSkillGroup? FindGroupRow(int skillId, int skillLevel) => AllGroups.Find(row => row.skillId == skillId && row.skillLv == skillLevel);

    /// <summary>Whether the player has a skill for the slot, or a high enough level to learn one.</summary>
    [PublicAPI]
    public bool IsOpenedSlot(eSkillSlot slot)
    {
        if (GetSkill_BySkillSlot(slot) is not null)
            return true;
        if (Current is not { } character)
            return false;
        return AllGroups.Exists(row => row.requireLv <= character.level && RowOf(row.skillId, level: 1)?.skillSlot == slot);
    }

    /// <summary>Returns the ids of unlearned skills with a skill level that unlocks exactly at the character's level.</summary>
    [PublicAPI]
    public List<int>? GetOpenedSkill()
    {
        if (Current is not { } character || CurrentRow is not { } userData)
            return null;
        var opened = GetAllSkillGroup(userData).Where(row => row.requireLv == character.level && !IsHaveSkill_BySkillId(row.skillId));
        return [.. opened.Select(row => row.skillId)];
    }

    /// <summary>Returns the cost in skill points, or the item id of the required skill book.</summary>
    /// <param name="slot">the row in the skill window for active skills, the card's number for others; both start at 1</param>
    /// <param name="rare">1 for a rare skill</param>
    public int GetRequireSP(int skillId, int skillLevel, out eSkillUnlockType skillUnlockType, out short slot, out short rare)
    {
        var row = FindGroupRow(skillId, skillLevel);
        skillUnlockType = row?.skillUnlockType ?? eSkillUnlockType.None;
        slot = row?.slot ?? 0;
        rare = row?.rare ?? 0;
        return row?.sPoint ?? 0;
    }

    public int GetRequireLevel(int skillId, int skillLevel) => FindGroupRow(skillId, skillLevel)?.requireLv ?? 0;

    /// <summary>Returns the skill that a book teaches, or null for another class's book.</summary>
    public SkillSequence? GetSkilBookSkill(int itemId, out string errMsg)
    {
        errMsg = "";
        if (CurrentRow is not { } userData || DataManager.Instance.loaderSkillGroup.GetSkillGroupByItemId(itemId) is not { } row)
            return null;
        if (row.id == userData.GetSkillGroup() || row.id == userData.GetSkillGroupEx())
            return RowOf(row.skillId, row.skillLv);
        errMsg = Localization.Get("UI_Skill_UpGrade_UpGrade_Fail_jobError")!;
        return null;
    }

    /// <param name="skills">the skill rows to search; null to search all rows of the character's class</param>
    /// <param name="sPoint">the cost in skill points, or the id of the skill book</param>
    public bool IsCanSkillGain(int skillId, int skillLevel, List<DefaultSkillGroup>? skills,
        out eSkillGainErrType errType, out eSkillUnlockType skillUnLockType, out int sPoint)
    {
        errType = eSkillGainErrType.None;
        skillUnLockType = eSkillUnlockType.None;
        sPoint = 0;
        if (Current is not { } character)
            return false;
        var row = (skills ?? AllGroups).Find(row => row.skillId == skillId && row.skillLv == skillLevel);
        if (row is null)
        {
            errType = eSkillGainErrType.NoMore;
            return false;
        }
        skillUnLockType = row.skillUnlockType;
        sPoint = row.sPoint;
        if (character.level < row.requireLv)
            errType = eSkillGainErrType.Level_Lack;
        else if (row.skillUnlockType == eSkillUnlockType.SP && character.sp < row.sPoint)
            errType = eSkillGainErrType.SP_Lack;
        else if (row.skillUnlockType == eSkillUnlockType.Item && ItemUtil.GetItembyItemId(row.sPoint, eInventoryType.Backpack) is null)
            errType = eSkillGainErrType.Item_Lack;
        else if (row.skillUnlockType == eSkillUnlockType.LevelUpGain)
            errType = eSkillGainErrType.AutoGain;
        return errType == eSkillGainErrType.None;
    }

    /// <summary>Whether the player has skill levels that a reset removes.</summary>
    public bool IsCanSkillInit() => CurrentRow is { } userData && listSkill.Exists(skill => HasBoughtLevels(skill, userData));

    static bool HasBoughtLevels(Skill skill, CharacterStatData userData)
    {
        if (FirstLevel(skill, userData) is not { } row)
            return false;
        var keptLevel = KeepsFirstLevel(row) ? 1 : 0;
        return skill.skillLevel > keptLevel;
    }

    /// <summary>Returns a skill's table row for level 1. Its skillUnlockType is how the skill was learned.</summary>
    static DefaultSkillGroup? FirstLevel(Skill skill, CharacterStatData userData)
    {
        var groupId = skill.skillSequence is { IsAwakenSkill: true } ? userData.GetSkillGroupEx() : userData.GetSkillGroup();
        return DataManager.Instance.loaderSkillGroup.GetUserDefaultSkillGroup(groupId, skill.skillId, skillLevel: 1, Current?.level ?? 0);
    }

    static bool KeepsFirstLevel(DefaultSkillGroup row) => row.skillUnlockType is eSkillUnlockType.Item or eSkillUnlockType.Default;
}
