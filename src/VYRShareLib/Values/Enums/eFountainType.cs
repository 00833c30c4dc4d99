namespace VYRShareLib;

/// <summary>Currency that a fountain takes.</summary>
[WireEnum(683)]
public enum eFountainType : byte
{
    None = 0,
    Gold = 1,
    [WireAlias(3)] Cash = 2,
    Max = 2,
}
