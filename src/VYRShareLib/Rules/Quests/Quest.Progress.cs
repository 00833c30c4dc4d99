using System.Text;

namespace VYRShareLib;

// How events move a quest, and when it is done or has failed. Client and server count with the same rules.
public partial class Quest
{
    /// <summary>No particular target in an event, and any target in the rows of some types.</summary>
    public const int AnyTarget = 999;

    public delegate void QuestEventHandler(Quest quest);
    public delegate void QuestFailHandler(Quest quest, eQuestFailType failType, StringBuilder? sb);

    /// <summary>Whoever takes in a record from a message or a store sets it.</summary>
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

    /// <param name="parantAreaId">where a kill was made; 0 counts everywhere</param>
    /// <param name="questID">the one quest that is meant; 0 for all</param>
    public virtual void OnEvent(eQuestType questType, int completeId, long additiveComValue, int parantAreaId, int questID)
    {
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
            SetModified();
            SetValueChange();
        }
        if (IsCompleteCondition())
            SetCompleted();
    }

    /// <summary>The rules of matching that quests and achievements share. True when the count has moved.</summary>
    protected bool Advance(eQuestType questType, int completeId, long value)
    {
        var isMatch = questType switch
        {
            eQuestType.ShardEnchantTypeSuccess or eQuestType.ShardEnchantTypeTryCount or eQuestType.ShardEnchantTypeFail or eQuestType.ShopBuyType
                or eQuestType.TimeLimitZoneCompleteCount or (>= eQuestType.FountainCoinThrow and <= eQuestType.FountainGetCurrency)
                when questData.completeId == AnyTarget => true,
            eQuestType.ShardEnchantNumSuccess or eQuestType.EnchantItemNumSuccess => completeId >= questData.completeId,
            _ => completeId == questData.completeId,
        };
        var keepsHighest = questType is eQuestType.LevelUp or eQuestType.DamageOver or (>= eQuestType.StatStrOver and <= eQuestType.StatLuckOver)
            or eQuestType.FriendCount or eQuestType.TimeLimitZoneProcess;
        if (!isMatch || (keepsHighest && value <= progressCount))
            return false;
        if (keepsHighest)
            SetProgressCount(value);
        else
            AddProgressCount(value);
        return true;
    }

    /// <summary>Also for a completed quest: the server's word comes after the client's own count, and its listeners must hear of it.</summary>
    public virtual void SetCompleted()
    {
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
        OnFailQuest?.Invoke(this, failType, null);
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
