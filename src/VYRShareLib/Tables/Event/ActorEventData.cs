namespace VYRShareLib;

/// <summary>An event in the life of a single character.</summary>
[TableRecord]
public partial class ActorEventData : EventData
{
    /// <summary>The event that gives a world boss's reward once its health has fallen so far.</summary>
    public static ActorEventData ToEventDataByWorldBossReward(WorldBossReward reward) => new()
    {
        eventType = eEventType.HPEvent,
        triggerId = reward.ConditionValue,
        actionType = eEventActionType.WorldBossReward,
    };
}
