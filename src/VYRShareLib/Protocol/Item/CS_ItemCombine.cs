namespace VYRShareLib;

/// <summary>Requests to merge stacks of the same item.</summary>
[Message(3008, 281, Locks = true)]
public partial class CS_ItemCombine : ActorEventPacket<CS_ItemCombine>
{
    [Wire(1)] public Dictionary<int, List<int>> mapCombineItem = []; // mIds of the stacks by itemId
}
