namespace VYRShareLib;

/// <summary>Requests equipment and guilds of the characters in the lobby.</summary>
[Message(1050, 350, Locks = true)]
public partial class CS_LobbyDisplayInfo : LobbyPacket<CS_LobbyDisplayInfo>;
