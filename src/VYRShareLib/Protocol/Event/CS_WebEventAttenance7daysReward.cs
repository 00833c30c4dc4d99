namespace VYRShareLib;

/// <summary>Takes a day's reward.</summary>
[Message(14022, 555)]
public partial class CS_WebEventAttenance7daysReward : ActorPacket<CS_WebEventAttenance7daysReward>
{
    [Wire(1)] public int reqStep;
}
