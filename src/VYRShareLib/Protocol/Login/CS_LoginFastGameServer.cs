namespace VYRShareLib;

/// <summary>Requests to log in again after a lost connection.</summary>
[Message(1009, 376, Locks = true)]
public partial class CS_LoginFastGameServer : SessionPacket<CS_LoginFastGameServer>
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
