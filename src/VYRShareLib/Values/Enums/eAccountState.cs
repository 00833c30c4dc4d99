namespace VYRShareLib;

/// <summary>Whether an account may play, and why not.</summary>
[WireEnum(668)]
public enum eAccountState
{
    fail = -1,
    normal = 0,
    withdraw_reserve = 1,
    withdraw_complete = 2,
    blocking = 3,
    waiting = 4,
    migrationWaitting = 5,
    unknown = 99,
}
