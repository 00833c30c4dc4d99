namespace VYRShareLib;

/// <summary>How a range of places is meant.</summary>
public enum eArrangeType
{
    None = 0,
    Rank = 1,
    Percent = 2,
}
