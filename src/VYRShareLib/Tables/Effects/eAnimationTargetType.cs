namespace VYRShareLib;

/// <summary>Whose animations an effect starts.</summary>
public enum eAnimationTargetType
{
    Object = 0,
    Children = 1, // everything on the target and under it
}
