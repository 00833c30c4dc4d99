namespace VYRShareLib;

/// <summary>Takes the client to the lobby; the server sends it on its own.</summary>
[Message(6001, 339)]
public partial class SC_LobbyEnter : IPacket
{
    [Wire(1)] public eCommonResult result;
}
