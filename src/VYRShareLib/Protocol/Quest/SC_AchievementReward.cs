namespace VYRShareLib;

/// <summary>The rewarded achievement, and the next one of its chain.</summary>
[Message(7207, 109)]
public partial class SC_AchievementReward : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int achievementId;
    [Wire(3)] public Achievement? nextAchievement;
    [Wire(4)] public AchievementActivity? achievementActivity;
}
