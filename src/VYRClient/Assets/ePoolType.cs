namespace VYRClient;

/// <summary>
/// Flags by which <see cref="ResourceManager.ClearAllTypePool"/> selects the pools to clear. Every pool has the flag Native. Pools of
/// engine objects have further flags.
/// </summary>
[Flags]
public enum ePoolType
{
    Native = 1,
    Engine_Object = 2,
    Engine_Component = 4,
    Engine_SceneObject = 8,
    __All__ = int.MaxValue,
}
