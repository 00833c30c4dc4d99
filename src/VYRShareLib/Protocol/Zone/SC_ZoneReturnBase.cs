/*
 * Answers CS_ZoneReturnBase with a result code only, so it names no destination.
 */
namespace VYRShareLib;

[Message(4035, 601)]
public partial class SC_ZoneReturnBase : IPacket
{
    [Wire(1)] public eCommonResult result;
}
