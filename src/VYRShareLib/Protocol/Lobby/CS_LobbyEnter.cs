namespace VYRShareLib;

/// <summary>Enters the lobby.</summary>
[Message(6000, 338)]
public partial class CS_LobbyEnter : IPacket;
