namespace VYRShareLib;

/// <summary>Asks whether the server still has the character in its zone, after the client was away.</summary>
[Message(4120, 642)]
public partial class CS_ZoneActorCheck : LobbyPacket<CS_ZoneActorCheck>;
