namespace VYRShareLib;

/// <summary>Requests the zone in which the server has the character, after a pause or a lost connection.</summary>
[Message(4120, 642)]
public partial class CS_ZoneActorCheck : LobbyPacket<CS_ZoneActorCheck>;
