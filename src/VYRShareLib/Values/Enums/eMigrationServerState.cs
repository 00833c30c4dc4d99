namespace VYRShareLib;

/// <summary>Whether a server takes characters from others.</summary>
[WireEnum(665)]
public enum eMigrationServerState
{
    Disable = 0,
    Enable = 1,
}
