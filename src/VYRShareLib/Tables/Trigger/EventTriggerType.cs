namespace VYRShareLib;

/// <summary>The class of a row in the trigger table.</summary>
public enum EventTriggerType
{
    AreaTriggerData = 0,
    NPCTalkTriggerData = 1,
}
