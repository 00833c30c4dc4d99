/*
 * Answers CS_FreeTeleportRename with the location's whole record, not just the new name.
 */
namespace VYRShareLib;

/// <summary>The renamed location.</summary>
[Message(11009, 212)]
public partial class SC_FreeTeleportRename : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public FreeTeleport? freeTeleportList;
}
