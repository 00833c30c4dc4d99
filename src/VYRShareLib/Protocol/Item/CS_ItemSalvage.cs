namespace VYRShareLib;

/// <summary>Takes items apart.</summary>
[Message(3024, 310, Locks = true)]
public partial class CS_ItemSalvage : ActorPacket<CS_ItemSalvage>
{
    [Wire(1)] public List<int> itemmIdList = [];
}
