namespace VYRShareLib;

/// <summary>The number of items that were used of a stack.</summary>
[Message(3007, 279)]
public partial class SC_ItemUse : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int useItem_mId;
    [Wire(3)] public long useItemCount;
}
