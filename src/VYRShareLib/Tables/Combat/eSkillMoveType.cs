namespace VYRShareLib;

/// <summary>Movement of the user during a skill step.</summary>
public enum eSkillMoveType
{
    None = 0,
    ToTarget_Path = 1,
    ToTarget_Straight = 2,
    SelfDirection_Straight = 10,
}
