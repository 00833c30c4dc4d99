namespace VYRShareLib;

/// <summary>The sold stacks, each with its own result.</summary>
[Message(3003, 271, Releases = 3002)]
public partial class SC_ItemSell : IPacket
{
    [Wire(1)] public List<TargetItem> itemList = []; // counts are the sold amounts
}
