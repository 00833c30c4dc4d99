namespace VYRShareLib;

/// <summary>The shape of an area.</summary>
public enum eSkillScopeType
{
    Single = 1,
    Fan = 3,
    Circle = 4,
    Square = 5,
    All = 6,
}
