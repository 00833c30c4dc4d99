/*
 * Carries only the result of leaving the lobby; CS_LobbyLeave takes no lock, so none is released.
 */
namespace VYRShareLib;

[Message(6003, 341)]
public partial class SC_LobbyLeave : IPacket
{
    [Wire(1)] public eCommonResult result;
}
