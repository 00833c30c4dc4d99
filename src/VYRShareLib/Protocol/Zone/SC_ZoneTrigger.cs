/*
 * Answers CS_ZoneTrigger with a result code only, so it does not name the trigger.
 */
namespace VYRShareLib;

[Message(4013, 520)]
public partial class SC_ZoneTrigger : IPacket
{
    [Wire(1)] public eCommonResult result;
}
