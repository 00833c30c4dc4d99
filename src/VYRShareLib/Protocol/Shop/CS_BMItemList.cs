namespace VYRShareLib;

/// <summary>Requests the player's purchases in one part of the cash shop's catalogue.</summary>
[Message(3070, 293)]
public partial class CS_BMItemList : ActorPacket<CS_BMItemList>
{
    [Wire(1)] public int type;
    [Wire(2)] public bool isRefresh;
}
