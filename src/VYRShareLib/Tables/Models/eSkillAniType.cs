namespace VYRShareLib;

/// <summary>Whether a skill animation is one clip or several in a row.</summary>
public enum eSkillAniType
{
    Chain = 0,
    Clip = 1,
}
