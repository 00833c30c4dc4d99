/*
 * Asks for the reward of the achievement that achievementId names.
 */
namespace VYRShareLib;

[Message(7206, 108)]
public partial class CS_AchievementReward : ActorPacket<CS_AchievementReward>
{
    [Wire(1)] public int achievementId;
}
