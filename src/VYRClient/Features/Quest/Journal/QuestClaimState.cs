using VYRShareLib;

namespace VYRClient;

/// <summary>The three looks of a daily or weekly quest. The keys of a look's children contain its word.</summary>
static class QuestClaimState
{
    public const string Progress = "progress", Reward = "reward", Complete = "complete";

    public static readonly string[] All = [Progress, Reward, Complete];

    public static string Of(Quest quest, bool isDone)
    {
        if (!isDone)
            return Progress;
        return quest.IsGetReward() ? Complete : Reward;
    }

    /// <summary>How full its bar is.</summary>
    public static float ProgressOf(Quest quest) => quest.questData.completeValue < 1 ? 0 : Math.Min(1, (float)quest.progressCount / quest.questData.completeValue);

    public static long CappedCountOf(Quest quest) => Math.Min(quest.progressCount, quest.questData.completeValue);

    public static string CountText(long count) => $"( {count:N0}";
    public static string GoalText(long goal) => $"/{goal:N0} )";
}
