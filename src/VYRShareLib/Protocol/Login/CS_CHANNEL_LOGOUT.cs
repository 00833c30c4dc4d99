namespace VYRShareLib;

/// <summary>Requests to log out of the game server. No reply follows.</summary>
[Message(1004, 383)]
public partial class CS_CHANNEL_LOGOUT : SessionPacket<CS_CHANNEL_LOGOUT>
{
    [Wire(1)] public string? loginId;
    [Wire(2)] public eChannelLogoutType logoutType;
}
