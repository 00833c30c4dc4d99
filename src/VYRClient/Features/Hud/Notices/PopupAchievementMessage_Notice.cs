/*
 * Carries only the achievement's id, with no logic of its own.
 */
namespace VYRClient;

public class PopupAchievementMessage_Notice : BaseNotice
{
    public int _achievementId;
}
