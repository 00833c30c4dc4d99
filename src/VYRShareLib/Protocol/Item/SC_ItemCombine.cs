namespace VYRShareLib;

/// <summary>The stacks that a merge kept, and those that it removed.</summary>
[Message(3009, 282, Releases = 3008)]
public partial class SC_ItemCombine : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public Dictionary<int, TargetItem> resultCombineItem = []; // counts are the new ones
    [Wire(3)] public List<TargetItem> deleteItem = []; // counts are the removed amounts
}
