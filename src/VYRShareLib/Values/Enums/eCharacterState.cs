namespace VYRShareLib;

/// <summary>State of a character in a zone, as bits. Only these combinations occur.</summary>
[WireEnum(649)]
public enum eCharacterState : byte
{
    None = 0,
    Dead = 1,
    Alive = 2,
    Battle = 6,
    Flight = 10,
    Ride = 18,
    Collecting = 34,
}
