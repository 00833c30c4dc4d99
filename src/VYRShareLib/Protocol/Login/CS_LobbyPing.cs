namespace VYRShareLib;

/// <summary>Keeps the session alive in the lobby. No reply follows.</summary>
[Message(1062, 382)]
public partial class CS_LobbyPing : LobbyPacket<CS_LobbyPing>;
