namespace VYRShareLib;

/// <summary>Whether a player is new, returning or neither.</summary>
[WireEnum(695)]
public enum eUserAttendanceState
{
    Normal = 0,
    Newbie = 1,
    Comeback = 2,
}
