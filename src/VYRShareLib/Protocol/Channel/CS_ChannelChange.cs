namespace VYRShareLib;

/// <summary>Asks to move to the channel of the zone ahead.</summary>
[Message(1102, 173)]
public partial class CS_ChannelChange : LobbyPacket<CS_ChannelChange>;
