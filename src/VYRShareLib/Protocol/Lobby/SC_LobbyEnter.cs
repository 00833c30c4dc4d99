namespace VYRShareLib;

/// <summary>Takes the client to the lobby. It comes without a request.</summary>
[Message(6001, 339)]
public partial class SC_LobbyEnter : IPacket
{
    [Wire(1)] public eCommonResult result;
}
