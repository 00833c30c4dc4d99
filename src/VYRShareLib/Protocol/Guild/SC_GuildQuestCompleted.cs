/*
 * Reports a completed guild quest by id alone; having no result, it gets no IReply.
 */
namespace VYRShareLib;

[Message(3945, 267)]
public partial class SC_GuildQuestCompleted : IPacket
{
    [Wire(2)] public int questId;
}
