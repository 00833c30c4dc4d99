namespace VYRShareLib;

/// <summary>Requests a reward for killed monsters.</summary>
[Message(14010, 543)]
public partial class CS_WebEventKillCountReward : ActorPacket<CS_WebEventKillCountReward>
{
    [Wire(1)] public int reqStep;
}
