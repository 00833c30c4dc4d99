namespace VYRShareLib;

/// <summary>How often recipes were crafted, by recipe id.</summary>
[Message(3015, 305, Releases = 3014)]
public partial class SC_ItemCraftInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public Dictionary<int, int> craftCountDic = [];
}
