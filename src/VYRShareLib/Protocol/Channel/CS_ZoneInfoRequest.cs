namespace VYRShareLib;

/// <summary>Requests the channel that serves the zone that the character is about to enter.</summary>
[Message(1106, 177, Locks = true)]
public partial class CS_ZoneInfoRequest : LobbyPacket<CS_ZoneInfoRequest>;
