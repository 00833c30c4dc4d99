namespace VYRShareLib;

/// <summary>Requests a session key for the channel that serves the next zone.</summary>
[Message(1102, 173)]
public partial class CS_ChannelChange : LobbyPacket<CS_ChannelChange>;
