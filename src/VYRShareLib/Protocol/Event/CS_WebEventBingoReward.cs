namespace VYRShareLib;

/// <summary>Takes a reward of the board.</summary>
[Message(14028, 561, Locks = true)]
public partial class CS_WebEventBingoReward : ActorPacket<CS_WebEventBingoReward>
{
    [Wire(1)] public int reqStep;
}
