namespace VYRShareLib;

/// <summary>Requests to lock or unlock the player's own side of the trade.</summary>
[Message(3038, 323, Locks = true)]
public partial class CS_ItemTrade_Lock : ActorPacket<CS_ItemTrade_Lock>
{
    [Wire(1)] public string? reqName;
    [Wire(2)] public long charGuId;
    [Wire(3)] public eItemTradeType tradeType; // the player's own side; replies name the side that was changed
    [Wire(4)] public bool isLock;
}
