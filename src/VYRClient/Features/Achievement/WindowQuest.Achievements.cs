/*
 * Passes changed or claimed achievements on to the achievement tab, skipping the card update if
 * the window has no such tab, and then updates the quests as well.
 */
using VYRShareLib;

namespace VYRClient;

public partial class WindowQuest
{
    public void OnAchievementRefresh(Achievement? achievement)
    {
        if (achievement is null)
            return;
        GetTabView<WindowQuest_AchievementTabView>()?.RefreshSlot(achievement.achievementId, achievement);
        OnQuestUpdate(achievement.achievementId, eQuestTrigger.Create, false);
    }

    /// <param name="next">none at the end of a chain</param>
    public void OnAchievementReward(int achievementId, Achievement? next)
    {
        var tab = GetTabView<WindowQuest_AchievementTabView>();
        // An id of 0 counts as no next achievement, just like null.
        if (next is { achievementId: not 0 })
            tab?.RefreshSlot(achievementId, next);
        else
            tab?.ChangeTab();
        UpdateQuestsForce();
    }
}
