namespace VYRShareLib;

/// <summary>Requests to break items down into materials.</summary>
[Message(3024, 310, Locks = true)]
public partial class CS_ItemSalvage : ActorPacket<CS_ItemSalvage>
{
    [Wire(1)] public List<int> itemmIdList = [];
}
