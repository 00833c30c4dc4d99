namespace VYRShareLib;

/// <summary>Requests the event reward for reaching a level.</summary>
[Message(14018, 551)]
public partial class CS_WebEventLevelReward : ActorPacket<CS_WebEventLevelReward>
{
    [Wire(1)] public int reqStep;
}
