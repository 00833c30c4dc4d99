namespace VYRClient;

/// <summary>Kinds of pools, by which <see cref="ResourceManager.ClearAllTypePool"/> selects the pools to clear. Every pool is Native.</summary>
[Flags]
public enum ePoolType
{
    Native = 1,
    Engine_Object = 2,
    Engine_Component = 4,
    Engine_SceneObject = 8,
    __All__ = int.MaxValue,
}
