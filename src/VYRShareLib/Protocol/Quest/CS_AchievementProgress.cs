namespace VYRShareLib;

/// <summary>Reports progress in an achievement.</summary>
[Message(7202, 112)]
public partial class CS_AchievementProgress : ActorPacket<CS_AchievementProgress>
{
    [Wire(1)] public int achievementId;
    [Wire(2)] public long addValueCount;
}
