/*
 * Requests the reward of the one guild quest that questId names.
 */
namespace VYRShareLib;

[Message(3942, 265)]
public partial class CS_GuildQuestReward : ActorPacket<CS_GuildQuestReward>
{
    [Wire(1)] public int questId;
}
