namespace VYRShareLib;

/// <summary>A developer's way from the lobby into any zone.</summary>
[Message(1060, 352)]
public partial class CS_LobbySelectZone : LobbyPacket<CS_LobbySelectZone>
{
    [Wire(1)] public int reqZoneId;
}
