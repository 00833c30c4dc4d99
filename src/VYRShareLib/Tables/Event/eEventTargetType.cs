namespace VYRShareLib;

/// <summary>Whom an event concerns.</summary>
public enum eEventTargetType
{
    None = 0,
    UserAll = 1,
    MonsterAll = 2,
    All = 3,
}
