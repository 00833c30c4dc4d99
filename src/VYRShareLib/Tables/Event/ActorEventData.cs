namespace VYRShareLib;

/// <summary>An event of a single character.</summary>
[TableRecord]
public partial class ActorEventData : EventData
{
    /// <summary>Returns the event that gives a world boss's reward once its HP has fallen to the reward's condition.</summary>
    [PublicAPI]
    public static ActorEventData ToEventDataByWorldBossReward(WorldBossReward reward) => new()
    {
        eventType = eEventType.HPEvent,
        triggerId = reward.ConditionValue,
        actionType = eEventActionType.WorldBossReward,
    };
}
