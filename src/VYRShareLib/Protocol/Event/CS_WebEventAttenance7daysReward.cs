namespace VYRShareLib;

/// <summary>Requests one day's reward of the seven-day attendance event.</summary>
[Message(14022, 555)]
public partial class CS_WebEventAttenance7daysReward : ActorPacket<CS_WebEventAttenance7daysReward>
{
    [Wire(1)] public int reqStep;
}
