/*
 * Answers a request to give up a quest; quest starts as a new record, not null.
 */
namespace VYRShareLib;

[Message(7017, 453)]
public partial class SC_QuestGiveUp : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public Quest quest = new();
}
