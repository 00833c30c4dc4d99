namespace VYRShareLib;

/// <summary>Origin of the area that a skill or attack hits.</summary>
public enum eSkillStartPos
{
    None = 0,
    Target = 1,
    Self = 2,
}
