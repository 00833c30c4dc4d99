namespace VYRShareLib;

/// <summary>Shape of the area that a skill or attack hits.</summary>
public enum eSkillScopeType
{
    Single = 1,
    Fan = 3,
    Circle = 4,
    Square = 5,
    All = 6,
}
