/*
 * Asks for the reward of the quest that questId names.
 */
namespace VYRShareLib;

[Message(7000, 444)]
public partial class CS_QuestReward : ActorEventPacket<CS_QuestReward>
{
    [Wire(1)] public int questId;
}
