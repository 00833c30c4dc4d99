using VYRShareLib;

namespace VYRClient;

/// <summary>The player's achievements.</summary>
public partial class AchievementManager : iContents
{
    public static AchievementManager instance => ContentsManager.Get<AchievementManager>(eContentsType.Achievement)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public void ResetAchievement(List<Achievement> achievements) => Achievements = achievements;

    public List<Achievement> Achievements { get; private set; } = [];

    public List<Achievement> GetAchievementList() => Achievements; // TODO(Achievement)
}
