namespace VYRShareLib;

/// <summary>Requests to enter the lobby. No client sends it.</summary>
[Message(6000, 338)]
public partial class CS_LobbyEnter : IPacket;
