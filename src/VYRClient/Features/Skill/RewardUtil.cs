using VYRShareLib;

namespace VYRClient;

/// <summary>Gives the player what was won.</summary>
public static partial class RewardUtil
{
    public static void LevelUpSkill(Skill? skill)
    {
        if (skill is not null)
            SkillManager.instance.SkillLevelUP(skill.skillId, skill.skillLevel);
    }
}
