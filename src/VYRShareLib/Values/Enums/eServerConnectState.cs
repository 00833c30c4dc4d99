namespace VYRShareLib;

/// <summary>Load of a server group or channel.</summary>
[WireEnum(651)]
public enum eServerConnectState
{
    Unknown = -1,
    Normal = 0,
    Busy = 1,
    Full = 2,
    Check = 3,
}
