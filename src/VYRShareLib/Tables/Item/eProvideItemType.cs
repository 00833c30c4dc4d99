namespace VYRShareLib;

/// <summary>When equipment is given.</summary>
public enum eProvideItemType
{
    Tutorial = 1,
    TutorialComplete = 2,
}
