/*
 * Answers CS_FreeTeleportBookMark with a result code and the location's record, which may be null.
 */
namespace VYRShareLib;

/// <summary>The pinned location.</summary>
[Message(11011, 214)]
public partial class SC_FreeTeleportBookMark : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public FreeTeleport? freeTeleportList;
}
