namespace VYRShareLib;

/// <summary>Keeps the lobby's session alive. Nothing answers it.</summary>
[Message(1062, 382)]
public partial class CS_LobbyPing : LobbyPacket<CS_LobbyPing>;
