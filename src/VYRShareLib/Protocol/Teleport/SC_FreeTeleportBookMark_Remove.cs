/*
 * Answers CS_FreeTeleportBookMark_Remove with a result code and the location's record, which may
 * be null.
 */
namespace VYRShareLib;

/// <summary>The unpinned location.</summary>
[Message(11013, 216)]
public partial class SC_FreeTeleportBookMark_Remove : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public FreeTeleport? freeTeleportList;
}
