/*
 * Requests the HP of the listed characters, which SC_SyncEventActorHp returns.
 */
namespace VYRShareLib;

[Message(6102, 515)]
public partial class CS_SyncEventActorHp : IPacket
{
    [Wire(1)] public List<int> charIdList = [];
}
