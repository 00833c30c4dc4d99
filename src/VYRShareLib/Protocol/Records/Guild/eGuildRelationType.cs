namespace VYRShareLib;

/// <summary>A guild's relation to another guild.</summary>
public enum eGuildRelationType
{
    None = 0,
    Alliance = 1,
    Hostile = 2,
    Reject = 3,
    Deleted = 4,
}
