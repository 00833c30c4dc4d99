namespace VYRShareLib;

/// <summary>Requests to log in to a channel's server after a channel change.</summary>
[Message(1104, 175)]
public partial class CS_ChannelLogin : SessionPacket<CS_ChannelLogin>
{
    [Wire(1)] public string? loginId;
    [Wire(2)] public string? sessionKey;
    [Wire(3)] public string? clientDeviceName;
    [Wire(4)] public string? clientVersion;
    [Wire(8)] public string? country_code;
    [Wire(9)] public int market;
    [Wire(10)] public int memType; // how the player signed in, an ePlatformAuthType
    [Wire(11)] public string? osVersion;
}
