namespace VYRShareLib;

/// <summary>The unit of a range of ranks.</summary>
public enum eArrangeType
{
    None = 0,
    Rank = 1,
    Percent = 2,
}
