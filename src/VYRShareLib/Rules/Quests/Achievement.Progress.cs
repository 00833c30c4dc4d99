namespace VYRShareLib;

public partial class Achievement
{
    public virtual AchievementData? GetAchievementData() => questData as AchievementData;

    /// <summary>Reached, and its reward not yet taken.</summary>
    public bool IsClaimable() => IsCompleteCondition() && !IsGetReward();

    public override void Clear()
    {
        base.Clear();
        achievementId = defaultAchiId = 0;
    }

    public override void Copy(Quest source)
    {
        base.Copy(source);
        if (source is Achievement other)
            (achievementId, defaultAchiId) = (other.achievementId, other.defaultAchiId);
    }

    /// <summary>Counts in every area. A completed step counts on for the step after it.</summary>
    public override void OnEvent(eQuestType questType, int completeId, long additiveComValue, int parantAreaId, int questID)
    {
        if ((questID != 0 && questID != questId) || !IsRunning() || questType != questData.questType || (IsCompletedQuest() && GetAchievementData() is not { nextId: not 0 }))
            return;
        if (Advance(questType, completeId, additiveComValue))
            SetModified();
        if (IsCompleteCondition())
            SetCompleted();
    }

    public override bool IsCompleteCondition() => progressCount >= questData.completeValue;

    public override void SetCompleted()
    {
        if (!IsCompletedQuest())
            base.SetCompleted();
    }

    public override int GetSubscribeId() => achievementId;
}
