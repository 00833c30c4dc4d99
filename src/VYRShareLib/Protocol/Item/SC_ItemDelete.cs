namespace VYRShareLib;

/// <summary>Removed items, with the reason as the result.</summary>
[Message(3059, 300)]
public partial class SC_ItemDelete : IPacket
{
    [Wire(1)] public List<ItemmIdCountPair> updateItems = []; // counts are the removed amounts
    [Wire(2)] public eCommonResult result;
}
