namespace VYRShareLib;

/// <summary>Asks what the characters in the lobby wear.</summary>
[Message(1050, 350, Locks = true)]
public partial class CS_LobbyDisplayInfo : LobbyPacket<CS_LobbyDisplayInfo>;
