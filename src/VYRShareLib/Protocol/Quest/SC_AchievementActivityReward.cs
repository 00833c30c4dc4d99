namespace VYRShareLib;

/// <summary>The character's activity score after a reward.</summary>
[Message(7209, 111)]
public partial class SC_AchievementActivityReward : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int rank;
    [Wire(3)] public AchievementActivity? achievementActivity;
}
