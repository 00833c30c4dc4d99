namespace VYRShareLib;

/// <summary>Step of an event script that client and server run together.</summary>
[WireEnum(726)]
public enum eSyncTaskType
{
    None = 0,
    Teleport = 1,
    ZoneTo = 2,
    AreaTo = 3,
    MoveTo = 4,
    TalkTo = 5,
    Stage = 6,
    Ai = 7,
    StatusEffect = 8,
    ActorEvent = 9,
    LayerEvent = 10,
}
