namespace VYRShareLib;

/// <summary>What a fountain is paid with.</summary>
[WireEnum(683)]
public enum eFountainType : byte
{
    None = 0,
    Gold = 1,
    [WireAlias(3)] Cash = 2,
    Max = 2,
}
