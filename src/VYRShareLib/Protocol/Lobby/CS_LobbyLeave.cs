namespace VYRShareLib;

/// <summary>Leaves the lobby.</summary>
[Message(6002, 340)]
public partial class CS_LobbyLeave : IPacket;
