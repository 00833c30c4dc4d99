namespace VYRShareLib;

/// <summary>Requests to enter the zone that the server has set as the character's destination.</summary>
[Message(4000, 577)]
public partial class CS_ZoneEnter : LobbyPacket<CS_ZoneEnter>
{
    [Wire(4)] public eZoneChangeType zoneChangeType;
    [Wire(5)] public byte selectedAllianceId;
}
