namespace VYRShareLib;

/// <summary>Whether a server group is open.</summary>
[WireEnum(703)]
public enum eServerState
{
    ServerDown = -3,
    Check = -2,
    Block = -1,
    None = 0,
    Open = 1,
    Ready = 99,
}
