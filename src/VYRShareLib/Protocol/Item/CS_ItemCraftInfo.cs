namespace VYRShareLib;

/// <summary>Requests how often recipes with a limit were crafted.</summary>
[Message(3014, 304, Locks = true)]
public partial class CS_ItemCraftInfo : ActorPacket<CS_ItemCraftInfo>
{
    [Wire(1)] public List<int> craftIdList = [];
}
