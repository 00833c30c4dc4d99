namespace VYRShareLib;

public partial class AchievementActivity
{
    /// <summary>Returns the highest rank up to which all ranks are reached and rewarded.</summary>
    public virtual int GetRank()
    {
        var rank = 0;
        while (IsComplete(rank + 1) && IsGetReward(rank + 1))
            rank++;
        return rank;
    }

    public virtual bool IsComplete(int rank) => DataManager.Instance.loaderAchievement.GetActivityRewardData(rank) is { } row && score >= row.score;
    public virtual bool IsGetReward(int rank) => getReward >= rank;
    public virtual bool CanGetReward(int rank) => rank == getReward + 1 && IsComplete(rank);
}
