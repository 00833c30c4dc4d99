namespace VYRShareLib;

/// <summary>Tells the rows of the trigger table apart.</summary>
public enum EventTriggerType
{
    AreaTriggerData = 0,
    NPCTalkTriggerData = 1,
}
