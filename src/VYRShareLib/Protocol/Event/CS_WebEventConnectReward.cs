namespace VYRShareLib;

/// <summary>Takes a reward for playing today.</summary>
[Message(14002, 535)]
public partial class CS_WebEventConnectReward : ActorPacket<CS_WebEventConnectReward>
{
    [Wire(1)] public int reqStep;
}
