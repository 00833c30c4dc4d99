/*
 * Answers each achievement lookup with null and ignores the completion of an achievement.
 */
using VYRShareLib;

namespace VYRClient;

public partial class AchievementManager
{
    public Achievement? GetAchievement(int achievementId) => null; // TODO(Achievement)
    public void OnCompleteQuest(Achievement achievement) { } // TODO(Achievement)
}
