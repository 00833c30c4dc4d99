namespace VYRShareLib;

/// <summary>Requests the reward of the next activity rank.</summary>
[Message(7208, 110)]
public partial class CS_AchievementActivityReward : ActorPacket<CS_AchievementActivityReward>
{
    [Wire(1)] public int rank;
}
