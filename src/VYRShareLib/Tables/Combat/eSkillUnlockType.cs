namespace VYRShareLib;

/// <summary>How a character unlocks a skill level.</summary>
public enum eSkillUnlockType
{
    None = 0,
    SkillLevelUp = 1,
    SP = 2,
    Item = 3,
    LevelUpGain = 4,
    NobleTitle = 5,
    Default = 100,
}
