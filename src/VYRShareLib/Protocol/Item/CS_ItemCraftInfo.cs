namespace VYRShareLib;

/// <summary>Asks how often recipes were crafted, for those with a limit.</summary>
[Message(3014, 304, Locks = true)]
public partial class CS_ItemCraftInfo : ActorPacket<CS_ItemCraftInfo>
{
    [Wire(1)] public List<int> craftIdList = [];
}
