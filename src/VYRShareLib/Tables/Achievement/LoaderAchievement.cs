namespace VYRShareLib;

/// <summary>Holds the achievements, and the rewards of the activity ranks.</summary>
[TableRecord]
public partial class LoaderAchievement : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, AchievementData>? _achievementDic { get; set; }
    [Index(1)] public virtual Dictionary<int, AchievementActivityRewardData>? _achievementActivityRewardDic { get; set; } // by rank

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/Achievement.json";
        _achievementDic = GetDataMap(file, nameof(AchievementData), (AchievementData row) => row.questId);
        _achievementActivityRewardDic = GetDataMap(file, nameof(AchievementActivityRewardData), (AchievementActivityRewardData row) => row.rank);
    }

    /// <summary>Numbers the steps of each chain. A step that belongs to several chains keeps its number in the last chain.</summary>
    public override void ConnectCommon()
    {
        base.ConnectCommon();
        foreach (var achievement in GetAchievementDict().Values)
        {
            var isFirstStep = achievement.isDefault != 0;
            if (isFirstStep)
                NumberSteps(achievement);
        }
    }

    void NumberSteps(AchievementData first)
    {
        var numbered = new HashSet<int>();
        var row = first;
        // Stops where the chain returns to an earlier step.
        while (row != null && !numbered.Contains(row.questId))
        {
            numbered.Add(row.questId);
            row.defaultId = first.questId;
            row.step = numbered.Count;
            row = GetAchievementData(row.nextId);
        }
    }

    public AchievementData? GetAchievementData(int id) => _achievementDic?.GetValueOrDefault(id);
    public Dictionary<int, AchievementData> GetAchievementDict() => _achievementDic ?? [];
    public AchievementActivityRewardData? GetActivityRewardData(int rank) => _achievementActivityRewardDic?.GetValueOrDefault(rank);
    [PublicAPI] public Dictionary<int, AchievementActivityRewardData> GetActivityRewardDict() => _achievementActivityRewardDic ?? [];
}
