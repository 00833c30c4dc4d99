namespace VYRShareLib;

/// <summary>Rule variant of a server group.</summary>
[WireEnum(704)]
public enum eServerCustomConfig
{
    None = 0,
    PVPCustom = 1,
}
