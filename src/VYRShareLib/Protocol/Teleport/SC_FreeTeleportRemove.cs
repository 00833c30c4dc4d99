/*
 * Answers CS_FreeTeleportRemove, naming the location by its slot alone, without its record.
 */
namespace VYRShareLib;

/// <summary>The deleted location.</summary>
[Message(11007, 210)]
public partial class SC_FreeTeleportRemove : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public byte slotId;
}
