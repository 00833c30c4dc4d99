namespace VYRShareLib;

/// <summary>Requests the reward for a complete line of the bingo board, or for the whole board.</summary>
[Message(14028, 561, Locks = true)]
public partial class CS_WebEventBingoReward : ActorPacket<CS_WebEventBingoReward>
{
    [Wire(1)] public int reqStep;
}
