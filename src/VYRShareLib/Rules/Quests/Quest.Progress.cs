using System.Text;

namespace VYRShareLib;

// Progress, completion and failure of quests. Client and server use the same rules.
public partial class Quest
{
    /// <summary>Target id of events without a target. In the rows of some quest types it matches any target.</summary>
    public const int AnyTarget = 999;

    public delegate void QuestEventHandler(Quest quest);

    /// <param name="sb">Always null.</param>
    public delegate void QuestFailHandler(Quest quest, eQuestFailType failType, StringBuilder? sb);

    /// <summary>Table row of the quest. Code that receives or loads a quest must set it.</summary>
    public virtual QuestData questData { get; set; } = null!;

    public virtual event QuestEventHandler? onSubscribe, OnRefresh, OnValueChange, OnCompleteQuest;
    public virtual event QuestFailHandler? OnFailQuest;

    public virtual void AddProgressCount(long addition) => SetProgressCount(progressCount + addition);
    public virtual void SetProgressCount(long count) => progressCount = count;
    public virtual void OnSubscribe() => onSubscribe?.Invoke(this);
    public virtual void OnUnSubscribe() { }
    public virtual void SetModified() => OnRefresh?.Invoke(this);
    public virtual void SetValueChange() => OnValueChange?.Invoke(this);
    public virtual void Init() => Clear();

    public virtual void Clear()
    {
        questId = 0;
        progressCount = 0;
        isCompleted = 0;
        state = 0;
        isFailed = false;
        ClearEvent();
        questData = null!;
    }

    public virtual void ClearEvent()
    {
        OnRefresh = OnValueChange = OnCompleteQuest = null;
        OnFailQuest = null;
    }

    public virtual void SetupQuest(QuestData row)
    {
        Init();
        questId = row.questId;
        questData = row;
    }

    public virtual void UpdateDataFrom(Quest source) => Copy(source);

    public virtual void Copy(Quest source)
    {
        questId = source.questId;
        progressCount = source.progressCount;
        isCompleted = source.isCompleted;
        state = source.state;
        isFailed = source.isFailed;
    }

    /// <summary>Counts an event towards the quest.</summary>
    /// <param name="parantAreaId">Area of a kill; 0 counts in every area.</param>
    public virtual void OnEvent(eQuestType questType, int completeId, long additiveComValue, int parantAreaId, int questID)
    {
        // The event's questID names the only quest that it counts for; 0 counts for all. questId is this quest's own id.
        var isMeant = questID == 0 || questID == questId;
        if (!isMeant || IsCompletedQuest() || questType != questData.questType)
            return;
        if (parantAreaId > 0 && questData.ParentAreaId != 0 && parantAreaId != questData.ParentAreaId)
            return;
        var hasAdvanced = true;
        if (questType == eQuestType.ClientQuest)
        {
            SetProgressCount(additiveComValue);
        }
        else
        {
            var isAnyGrade = questType == eQuestType.HuntByMobGrade && questData.completeId == AnyTarget;
            hasAdvanced = Advance(questType, isAnyGrade ? AnyTarget : completeId, additiveComValue);
        }
        if (hasAdvanced)
        {
            SetModified(); // raises OnRefresh
            SetValueChange(); // raises OnValueChange
        }
        if (IsCompleteCondition())
            SetCompleted();
    }

    /// <summary>Changes the progress by an event, if it matches the target of the quest or achievement. False if the progress is unchanged.</summary>
    protected bool Advance(eQuestType questType, int completeId, long value)
    {
        var isFountainQuest = questType is >= eQuestType.FountainCoinThrow and <= eQuestType.FountainGetCurrency;
        var canHaveAnyTarget = isFountainQuest || questType is eQuestType.ShardEnchantTypeSuccess or eQuestType.ShardEnchantTypeTryCount
            or eQuestType.ShardEnchantTypeFail or eQuestType.ShopBuyType or eQuestType.TimeLimitZoneCompleteCount;
        var acceptsAnyTarget = canHaveAnyTarget && questData.completeId == AnyTarget;
        var isMatch = acceptsAnyTarget || questType switch
        {
            eQuestType.ShardEnchantNumSuccess or eQuestType.EnchantItemNumSuccess => completeId >= questData.completeId,
            _ => completeId == questData.completeId,
        };
        var isStatQuest = questType is >= eQuestType.StatStrOver and <= eQuestType.StatLuckOver;
        var keepsHighest = isStatQuest || questType is eQuestType.LevelUp or eQuestType.DamageOver
            or eQuestType.FriendCount or eQuestType.TimeLimitZoneProcess;
        if (!isMatch || (keepsHighest && value <= progressCount))
            return false;
        if (keepsHighest)
            SetProgressCount(value);
        else
            AddProgressCount(value);
        return true;
    }

    /// <summary>Completes the quest. Also notifies listeners if it is complete already, because the server confirms what the client has counted itself.</summary>
    public virtual void SetCompleted()
    {
        // isCompleted holds a step. Only the listeners see Completing.
        isCompleted = (byte)eQuestCompleteStep.Completing;
        OnCompleteQuest?.Invoke(this);
        SetModified();
        isCompleted = (byte)eQuestCompleteStep.Completed;
    }

    public virtual bool IsZoneQuestNotRunningState() => GetQuestCategory() == eQuestCategory.Zone && state == (sbyte)eQuestRunState.NotRunning;
    public virtual bool IsCompletedQuest() => isCompleted != (byte)eQuestCompleteStep.Open;

    public virtual void ForceCompleted()
    {
        progressCount = questData.questType == eQuestType.ClientQuest ? 1 : questData.completeValue;
        SetCompleted();
    }

    public virtual bool IsCompleteCondition() => questData.IsClientStep ? progressCount > 0 : progressCount >= questData.completeValue;

    public virtual bool CheckFailTypeValue(eQuestFailType failType, int failValue) =>
        failType == eQuestFailType.TargetDead && questData.targetDeadFail is { } targets && Array.IndexOf(targets, failValue) >= 0;

    /// <param name="failValue">Id of the character that died; 0 for fail types without a value.</param>
    public virtual void OnFailEvent(eQuestFailType failType, int failValue)
    {
        if (IsCompletedQuest() || isFailed || !questData.IsFailType(failType))
            return;
        if (failValue < 1 || CheckFailTypeValue(failType, failValue))
            SetFailed(failType);
    }

    public virtual void SetFailed(eQuestFailType failType)
    {
        isFailed = true;
        OnFailQuest?.Invoke(this, failType, sb: null);
    }

    public virtual void NotifyGetReward()
    {
        state = (sbyte)eQuestRunState.Rewarded;
        SetModified();
    }

    public virtual eQuestType GetQuestType() => questData.questType;
    public virtual eQuestCategory GetQuestCategory() => questData.questCategory;
    public virtual int GetSubscribeId() => questId;
    public virtual int GetRewardGroupId() => questData.rewardGroupId;
    public virtual bool IsGetReward() => state == (sbyte)eQuestRunState.Rewarded;
    public virtual bool IsRunning() => state == (sbyte)eQuestRunState.Running;
}
