namespace VYRClient;

/// <summary>The kinds of pools, so that an owner of many can clear those of one kind. Every pool is Native.</summary>
[Flags]
public enum ePoolType
{
    Native = 1,
    Engine_Object = 2,
    Engine_Component = 4,
    Engine_SceneObject = 8,
    __All__ = int.MaxValue,
}
