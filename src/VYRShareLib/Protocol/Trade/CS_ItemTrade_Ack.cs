namespace VYRShareLib;

/// <summary>The player's reply to a trade request.</summary>
[Message(3032, 317, Locks = true)]
public partial class CS_ItemTrade_Ack : ActorPacket<CS_ItemTrade_Ack>
{
    [Wire(1)] public string? reqName;
    [Wire(2)] public long charGuId;
    [Wire(3)] public bool bAck;
}
