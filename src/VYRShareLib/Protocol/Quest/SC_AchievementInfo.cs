/*
 * Carries a result code with the achievements; the list starts empty, the activity score may be
 * null.
 */
namespace VYRShareLib;

/// <summary>The character's achievements and activity score.</summary>
[Message(7201, 107)]
public partial class SC_AchievementInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<Achievement> achievementList = [];
    [Wire(3)] public AchievementActivity? achievementActivity;
}
