namespace VYRShareLib;

/// <summary>Whether the captcha was solved, with the zone change that waited for it.</summary>
[Message(17001, 358, Releases = 17000)]
public partial class SC_AuthReCaptha : LobbyPacket<SC_AuthReCaptha>
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eZoneChangeType zoneChangeType;
    [Wire(3)] public long charGuid;
    [Wire(4)] public int zoneId;
}
