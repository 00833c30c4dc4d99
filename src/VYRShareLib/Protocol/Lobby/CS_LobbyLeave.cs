namespace VYRShareLib;

/// <summary>Requests to leave the lobby. No client sends it.</summary>
[Message(6002, 340)]
public partial class CS_LobbyLeave : IPacket;
