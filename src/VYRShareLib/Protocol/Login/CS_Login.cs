namespace VYRShareLib;

/// <summary>Requests to log in to the login server.</summary>
[Message(1000, 359, Locks = true)]
public partial class CS_Login : SessionPacket<CS_Login>
{
    [Wire(1)] public string? loginId;
    [Wire(2)] public int clientDeviceID;
    [Wire(3)] public string? clientVersion;
    [Wire(4)] public string? clientConfiguration;
    [Wire(5)] public string? clientPlatform;
    [Wire(6)] public string? clientProductVersion;
    [Wire(7)] public int svcId; // the publisher's service
    [Wire(8)] public string? qwSN; // serial number of the publisher account
    [Wire(9)] public string? qwToken; // session token of the publisher account: never log it
    [Wire(10)] public string? buildProductName;
    [Wire(11)] public string? country_code;
    [Wire(12)] public int market;
    [Wire(13)] public string? osType;
    [Wire(14)] public string? osVersion;
    [Wire(15)] public string? language; // English name of the language, such as "Korean"
    [Wire(16)] public int clientAssetBundleVersion;
    [Wire(17)] public string? qwaCode; // code of the publisher account
}
