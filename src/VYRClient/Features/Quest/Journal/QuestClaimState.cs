using VYRShareLib;

namespace VYRClient;

/// <summary>States of a daily or weekly quest. They are part of UI keys, such as "state_reward_base".</summary>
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

    /// <summary>Returns the fill of the quest's progress bar, 0 to 1.</summary>
    public static float ProgressOf(Quest quest) => quest.questData.completeValue < 1 ? 0 : Math.Min(1, (float)quest.progressCount / quest.questData.completeValue);

    public static long CappedCountOf(Quest quest) => Math.Min(quest.progressCount, quest.questData.completeValue);

    public static string CountText(long count) => $"( {count:N0}";
    public static string GoalText(long goal) => $"/{goal:N0} )";
}
