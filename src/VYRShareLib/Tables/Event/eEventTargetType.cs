namespace VYRShareLib;

/// <summary>The characters that an event affects.</summary>
public enum eEventTargetType
{
    None = 0,
    UserAll = 1,
    MonsterAll = 2,
    All = 3,
}
