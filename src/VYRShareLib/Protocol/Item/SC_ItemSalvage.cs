namespace VYRShareLib;

/// <summary>The items that were broken down.</summary>
[Message(3025, 311, Releases = 3024)]
public partial class SC_ItemSalvage : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<int>? itemmIdList; // null if there were none
}
