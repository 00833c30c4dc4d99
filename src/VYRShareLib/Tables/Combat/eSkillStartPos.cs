namespace VYRShareLib;

/// <summary>Where an area begins.</summary>
public enum eSkillStartPos
{
    None = 0,
    Target = 1,
    Self = 2,
}
