namespace VYRShareLib;

/// <summary>Requests to log in to a game server with the session key from the login server.</summary>
[Message(1007, 374, Locks = true)]
public partial class CS_LoginGameServer : SessionPacket<CS_LoginGameServer>
{
    [Wire(1)] public string? loginId;
    [Wire(2)] public string? sessionKey;
    [Wire(3)] public string? clientDeviceName; // the device's model
    [Wire(4)] public string? clientVersion;
    [Wire(8)] public string? country_code;
    [Wire(9)] public int market;
    [Wire(10)] public int memType; // how the publisher account signed in; 9999 is a guest
    [Wire(11)] public string? osVersion;
}
