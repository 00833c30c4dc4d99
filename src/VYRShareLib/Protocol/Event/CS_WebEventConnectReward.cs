namespace VYRShareLib;

/// <summary>Requests a reward for today's play time.</summary>
[Message(14002, 535)]
public partial class CS_WebEventConnectReward : ActorPacket<CS_WebEventConnectReward>
{
    [Wire(1)] public int reqStep;
}
