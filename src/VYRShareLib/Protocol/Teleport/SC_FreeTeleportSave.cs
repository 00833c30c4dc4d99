/*
 * Answers CS_FreeTeleportSave with a result code and the location's record, which may be null.
 */
namespace VYRShareLib;

/// <summary>The saved location.</summary>
[Message(11005, 208)]
public partial class SC_FreeTeleportSave : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public FreeTeleport? freeTeleportList;
}
