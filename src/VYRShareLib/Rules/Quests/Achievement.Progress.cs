namespace VYRShareLib;

public partial class Achievement
{
    public virtual AchievementData? GetAchievementData() => questData as AchievementData;

    /// <summary>Whether the achievement is complete and its reward not taken yet.</summary>
    public bool IsClaimable() => IsCompleteCondition() && !IsGetReward();

    public override void Clear()
    {
        base.Clear();
        achievementId = defaultAchiId = 0;
    }

    public override void Copy(Quest source)
    {
        base.Copy(source);
        if (source is not Achievement other)
            return;
        achievementId = other.achievementId;
        defaultAchiId = other.defaultAchiId;
    }

    /// <summary>Counts an event, in any area. A completed step goes on counting if another step follows.</summary>
    public override void OnEvent(eQuestType questType, int completeId, long additiveComValue, int parantAreaId, int questID)
    {
        // The event's questID names the only quest that it counts for; 0 counts for all. questId is this achievement's own id.
        var isMeant = questID == 0 || questID == questId;
        if (!isMeant || !IsRunning() || questType != questData.questType)
            return;
        var hasNextStep = GetAchievementData() is { nextId: not 0 };
        if (IsCompletedQuest() && !hasNextStep)
            return;
        var hasAdvanced = Advance(questType, completeId, additiveComValue);
        if (hasAdvanced)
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
