/*
 * Asks to give up the quest that questId names.
 */
namespace VYRShareLib;

[Message(7016, 452)]
public partial class CS_QuestGiveUp : ActorPacket<CS_QuestGiveUp>
{
    [Wire(1)] public int questId;
}
