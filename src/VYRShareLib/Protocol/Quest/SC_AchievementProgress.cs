namespace VYRShareLib;

/// <summary>The achievement after its progress.</summary>
[Message(7203, 113)]
public partial class SC_AchievementProgress : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public Achievement? achievement;
}
