namespace VYRShareLib;

/// <summary>Kind of a movement report.</summary>
[WireEnum(656)]
public enum eMoveType : byte
{
    None = 0,
    Stop = 1,
    Move = 2,
    Jump = 3,
}
