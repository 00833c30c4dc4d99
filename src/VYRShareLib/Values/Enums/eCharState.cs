namespace VYRShareLib;

/// <summary>State of a character in the lobby.</summary>
[WireEnum(701)]
public enum eCharState
{
    Delete = 0,
    ALive = 1,
    DeleteWait = 2,
    Migration = 10,
}
