using System.Numerics;

namespace VYRShareLib;

/// <summary>The base of all quests and achievements. The category of a quest follows from its class, never from its id.</summary>
[TableRecord]
public abstract partial class QuestData : IEditorData
{
    public const int NullQuestID = 0;

    [Index(0)] public virtual int questId { get; set; }
    [Index(1), TextKey] public virtual string? questName { get; set; }
    [Index(2), TextKey] public virtual string? questDesc { get; set; }
    [Index(3), TextKey] public virtual string? completeDesc { get; set; } // the line of the quest tracker
    [Index(4)] public virtual int group { get; set; }
    [Index(5)] public virtual int groupUnit { get; set; }
    [Index(6)] public virtual eQuestType questType { get; set; }
    [Index(7)] public virtual short requireLevel { get; set; }
    [Index(8), RefersTo("QuestData.questId")] public virtual int[]? preconditionQuestId { get; set; } // ignored if the first id is 0
    [Index(9), RefersTo("EventTriggerData.Id")] public virtual int questAreaId { get; set; }
    [Index(10)] public virtual int completeId { get; set; } // meaning depends on questType
    [Index(11)] public virtual long completeValue { get; set; }
    [Index(12), RefersTo("BaseData.characterId")] public virtual int dropCompleteId { get; set; } // the character that drops the quest item
    [Index(13), RefersTo("ItemData.itemId")] public virtual int dropId { get; set; }
    [Index(14)] public virtual int dropRate { get; set; }
    [Index(15)] public virtual int[]? removeId { get; set; }
    [Index(16), RefersTo("RewardData.rewardGroupId")] public virtual int rewardGroupId { get; set; }
    [Index(17)] public virtual bool nextAutoPlay { get; set; } // automatic questing goes on with the next quests
    [Index(18)] public virtual bool isShowQuestSummury { get; set; } // a popup presents the new quest
    [Index(19)] public virtual bool isShowQuestReward { get; set; } // a popup presents the reward
    [Index(20)] public virtual byte failType { get; set; } // bits of eQuestFailType
    [Index(21), RefersTo("QuestData.questId")] public virtual int failQuestId { get; set; } // the quest at which the chain starts again after a failure
    [Index(22)] public virtual string? behaviour { get; set; } // runs while the quest is active
    [Index(23)] public virtual int questItemGroup { get; set; }
    [Index(24), RefersTo("QuestData.questId")] public virtual int notifyQuestInfo { get; set; } // the quest whose reward is shown instead
    [Index(25), RefersTo("QuestData.questId")] public virtual int notifyRewardInfo { get; set; } // used if notifyQuestInfo has no quest
    [Index(26)] public virtual eActivityGroup activityGroup { get; set; }
    [Index(27), RefersTo("BaseData.characterId")] public virtual int[]? targetDeadFail { get; set; } // the characters whose death fails the quest
    [Index(28)] public virtual int[]? areaFail { get; set; }
    [Index(29)] public virtual string? notifyQuestDesc { get; set; }
    [Index(30)] public virtual string? notifyRewardDesc { get; set; }
    [Index(31)] public virtual int questTypeValue { get; set; }
    [Index(32), RefersTo("RewardData.rewardGroupId")] public virtual int startItemGroupID { get; set; }
    [Index(33)] public virtual int failItemGroupID { get; set; }

    public virtual eQuestCategory questCategory => eQuestCategory.None;
    public eQuestCategory GetQuestCategory() => questCategory;

    /// <summary>The area of the quest's target. Null until the tables are linked.</summary>
    public AreaTriggerData? areaData { get; private set; }

    /// <summary>A quest that this one follows. 0 until the tables are linked.</summary>
    public int prevQuestId { get; private set; }

    public void SetAreaData(AreaTriggerData? areaData) => this.areaData = areaData;
    public void SetPrevQuestId(int prevQuestId) => this.prevQuestId = prevQuestId;

    /// <summary>Whether only the client can detect that the goal is reached. Such a quest is complete at a count of 1, whatever its <see cref="completeValue"/>, which for a talk is the talk's id.</summary>
    public bool IsClientStep => questType is eQuestType.TriggerArea or eQuestType.NpcInteraction or eQuestType.ClientQuest;

    public bool HasReward => rewardGroupId > 0;

    /// <summary>The thousands of the area's id, cut to a byte.</summary>
    public byte ParentAreaId => (byte)((areaData?.areaId ?? 0) / 1000);

    public bool IsFailType(eQuestFailType type) => (failType & (byte)type) != 0;

    public bool isDisconnectFailEpicQuest =>
        questCategory == eQuestCategory.Epic && (IsFailType(eQuestFailType.Disconnect) || IsFailType(eQuestFailType.FieldLayer));

    /// <summary>Whether the quest belongs to a zone. Quests without an area belong to every zone.</summary>
    public bool IsQuestZone(int currentZoneId) => currentZoneId != 0 && (questAreaId == 0 || areaData?.zoneId == currentZoneId);

    /// <summary>Returns the number of levels that the character still needs.</summary>
    public int GetQuestLevelOffset(short level) => Math.Max(0, requireLevel - level);

    public Vector3 GetTargetPos() => areaData?.CenterPoint ?? Vector3.Zero;

    public string GetQuestTypeLocalizeKey(eQuestType questType) => QuestDataHelper.GetQuestTypeLocalizeKey(questType);

    [PublicAPI]
    public eItemGeneratorType GetQuestRewardGenType() => questCategory switch
    {
        eQuestCategory.Epic => eItemGeneratorType.EpicQuest,
        eQuestCategory.Zone => eItemGeneratorType.ZoneQuest,
        eQuestCategory.Daily => eItemGeneratorType.DailyQuest,
        eQuestCategory.Weekly => eItemGeneratorType.WeeklyQuest,
        eQuestCategory.Instance => eItemGeneratorType.Instance,
        eQuestCategory.Achievement => eItemGeneratorType.Achievement,
        _ => eItemGeneratorType.Quest,
    };
}
