namespace VYRShareLib;

/// <summary>The item after an attempt to reforge it, which may have failed.</summary>
[Message(3451, 288, Releases = 3450)]
public partial class SC_Item_Reforge : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int stoneItem_mId;
    [Wire(3)] public int reforgeTargetItem_mId;
    [Wire(4)] public Item item = new(); // complete, also after a failure
}
