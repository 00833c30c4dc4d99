namespace VYRShareLib;

/// <summary>What a character is busy with. Bit values, of which only these combinations occur.</summary>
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
