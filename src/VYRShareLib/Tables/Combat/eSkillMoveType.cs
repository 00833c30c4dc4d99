namespace VYRShareLib;

/// <summary>How the user moves during a step of a skill.</summary>
public enum eSkillMoveType
{
    None = 0,
    ToTarget_Path = 1,
    ToTarget_Straight = 2,
    SelfDirection_Straight = 10,
}
