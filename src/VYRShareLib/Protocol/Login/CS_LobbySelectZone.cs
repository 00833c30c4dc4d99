namespace VYRShareLib;

/// <summary>Requests to enter any zone from the lobby, for developers.</summary>
[Message(1060, 352)]
public partial class CS_LobbySelectZone : LobbyPacket<CS_LobbySelectZone>
{
    [Wire(1)] public int reqZoneId;
}
