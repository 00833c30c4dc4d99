namespace VYRClient;

/// <summary>Kinds of object pools, for <see cref="ResourceManager.ClearAllTypePool"/>. By default, every pool has the flag Native.</summary>
[Flags]
public enum ePoolType
{
    Native = 1,
    Engine_Object = 2,
    Engine_Component = 4,
    Engine_SceneObject = 8,
    __All__ = int.MaxValue,
}
