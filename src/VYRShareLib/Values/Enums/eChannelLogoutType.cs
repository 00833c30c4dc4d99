namespace VYRShareLib;

/// <summary>Why a session on a channel ends.</summary>
[WireEnum(706)]
public enum eChannelLogoutType
{
    None = 0,
    ChannelLogout = 1,
    ChannelChange = 2,
    DirectKick = 3,
    CMSKick = 4,
    MigrationKick = 5,
    ChangeName = 6,
}
