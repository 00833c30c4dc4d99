namespace VYRShareLib;

/// <summary>Point of the tutorial at which equipment is given.</summary>
public enum eProvideItemType
{
    Tutorial = 1,
    TutorialComplete = 2,
}
