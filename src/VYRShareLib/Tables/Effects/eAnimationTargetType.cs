namespace VYRShareLib;

/// <summary>The objects whose animations an effect starts.</summary>
public enum eAnimationTargetType
{
    Object = 0,
    Children = 1, // the target and its children
}
